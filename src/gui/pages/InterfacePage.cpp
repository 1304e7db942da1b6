/*
 * Makes a page visible or hidden and logs both.
 */
#include "gui/pages/InterfacePage.h"

#include "managers/EnhanceWrapper.h"

void InterfacePage::show(const Value&) {
    setVisible(true);
    log("interface_page_open");
}

void InterfacePage::hide() {
    // Hiding a page that is hidden already logs nothing, so calling this twice does no harm to the
    // log.
    if (visible()) log("interface_page_close");
    setVisible(false);
}

void InterfacePage::log(std::string_view event) const {
    EnhanceWrapper::logEventObject(event, {{"page_name", "[class " + className_ + "]"}});
}
