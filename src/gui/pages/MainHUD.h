#pragma once

#include "gui/pages/InterfacePage.h"
#include "platform/Value.h"

class AchToastShower;
struct AchToast;

/// What lies over the world and the menu: the pages, one of each class, and the notes about achievements.
class MainHUD : public Sprite {
public:
    explicit MainHUD(Sprite* screen);
    ~MainHUD() override;

    /// A page that is not there yet is made on the next frame.
    template <class Page>
    void showPageOfClass(Value params = {}) {
        request([]() -> Ref<InterfacePage> { return make<Page>(); }, std::move(params));
    }
    bool hasOpenPage() const;
    bool handleBack();  ///< true: it closed a page
    void showAchToast(AchToast toast);

    /// For a new world: puts this on top again, and closes the pages and notes of the old one.
    void registerBaseDob(Sprite* container);

    void onFrame(bool isCovered = false);  ///< while it is covered, no new note appears
    void react2Resize();
    void stopUpdateTimers();
    void runUpdateTimers();

private:
    using PageClass = Ref<InterfacePage> (*)();
    struct Request {
        PageClass pageClass;
        Value params;
    };
    void request(PageClass pageClass, Value params);
    void showPage(InterfacePage& page, const Value& params);
    void forEachVisible(void (InterfacePage::*call)());

    std::vector<std::pair<PageClass, Ref<InterfacePage>>> pages_;
    std::vector<Request> requests_;
    Ref<AchToastShower> toasts_;
};
