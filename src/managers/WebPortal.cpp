/*
 * Copies the page's function into the statistics hook, so `page` must be filled before `connect`.
 */
#include "managers/WebPortal.h"

#include "localparams/LocalParams.h"
#include "managers/EnhanceWrapper.h"

bool WebPortal::isZoza() {
    return LocalParams::isWebVersion && page.address.find(LocalParams::kongregateDomain) != std::string::npos;
}

void WebPortal::connect() { EnhanceWrapper::submit2Portal = isZoza() ? page.submitStatistic : nullptr; }
