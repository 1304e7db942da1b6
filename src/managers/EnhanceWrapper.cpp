#include "managers/EnhanceWrapper.h"

#include "platform/Clock.h"
#include "platform/Folder.h"

void EnhanceWrapper::logEventObject(std::string_view name, const Value::Record& data) {
    std::string event(name);
    std::replace(event.begin(), event.end(), ' ', '_');
    const Value entry = Value::Record{{"time", Clock::seconds()}, {"event", event}, {"data", data}};
    Folder::own().append("analytics.log", Json::write(entry) + '\n');
}
