/*
 * Creates pages on demand and decides which of them are seen. A page that exists is shown at once;
 * otherwise the request waits in requests_ until onFrame makes the page, stores it in pages_ and
 * shows it, one per frame. showPage hides the pages that must give way and puts the new one just
 * below the toasts.
 */
#include "gui/pages/MainHUD.h"

#include "gui/elements/AchToastShower.h"

MainHUD::MainHUD(Sprite* screen) { registerBaseDob(screen); }
MainHUD::~MainHUD() = default;

void MainHUD::registerBaseDob(Sprite* container) {
    forEachVisible(&InterfacePage::hide);
    if (toasts_) remove(toasts_);
    toasts_ = make<AchToastShower>();
    add(toasts_);
    container->add(this);
}

void MainHUD::showAchToast(AchToast toast) { toasts_->enqueueAch2Show(std::move(toast)); }

void MainHUD::request(PageClass pageClass, Value params) {
    // The lambda in showPageOfClass gives each Page type a function of its own, whose address
    // serves as the key.
    const auto page = std::ranges::find(pages_, pageClass, &decltype(pages_)::value_type::first);
    if (page != pages_.end()) return showPage(*page->second, params);
    // A second request for a class that is still waiting is dropped, so the first parameters hold.
    if (std::ranges::find(requests_, pageClass, &Request::pageClass) != requests_.end()) return;
    requests_.push_back({pageClass, std::move(params)});
}

void MainHUD::showPage(InterfacePage& page, const Value& params) {
    const Ref<InterfacePage> kept = &page;
    // Loops over a copy, because hide is virtual and might lead to a change of pages_ meanwhile.
    for (const auto& [pageClass, other] : std::vector(pages_))
        if (other != kept && other->mustBClosedWhenAnotherOpens && other->visible()) other->hide();
    parent()->add(this);  // over the messages that came before it
    addBelow(&page, toasts_);
    // Comes before show, so that a new page has its layout when it becomes visible.
    page.alignOnScreen();
    page.show(params);
}

void MainHUD::onFrame(bool isCovered) {
    if (!requests_.empty()) {
        // Taken off the queue before the page is made, since making it might queue another
        // request.
        const Request next = std::move(requests_.front());
        requests_.erase(requests_.begin());
        const Ref<InterfacePage> page = next.pageClass();
        pages_.emplace_back(next.pageClass, page);
        page->setVisible(false);
        showPage(*page, next.params);
    }
    toasts_->doFrameStep(isCovered);
}

void MainHUD::forEachVisible(void (InterfacePage::*call)()) {
    for (const auto& [pageClass, page] : std::vector(pages_))
        if (page->visible()) (page->*call)();
}

bool MainHUD::hasOpenPage() const {
    return std::ranges::any_of(pages_, [](const auto& entry) { return entry.second->visible(); });
}

bool MainHUD::handleBack() {
    // Asked first, because hiding the pages changes the answer.
    const bool isTaken = hasOpenPage();
    forEachVisible(&InterfacePage::hide);
    return isTaken;
}

void MainHUD::react2Resize() { forEachVisible(&InterfacePage::alignOnScreen); }
void MainHUD::stopUpdateTimers() { forEachVisible(&InterfacePage::pauseUpdatesTimer); }
void MainHUD::runUpdateTimers() { forEachVisible(&InterfacePage::startUpdatesTimer); }
