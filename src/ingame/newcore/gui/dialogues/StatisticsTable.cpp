/*
 * Builds a table of earnings once, from the controller's state at that moment; nothing refreshes
 * it later. Each addRow() writes at bottom_ and then moves bottom_ down by the height of its row,
 * so the order of the calls is the order on the screen. The two notes under the table hang from
 * the final bottom_ and have to come last.
 */
#include "ingame/newcore/gui/dialogues/StatisticsTable.h"

#include "gui/text/MultilangTextField.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/gui/menu/menuLook.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

using namespace MenuLook;

constexpr double TABLE = 620, NAME = 366, NUMBER = 94, GAP = 32, CELL_MARGIN = 10, ROW = 34, LINE = 28;
constexpr Point FIRST_LETTER{6, 22};

StatisticsTable::StatisticsTable(const CoinsStatsController& statistics) {
    // Zero and negative amounts appear as a dash.
    const auto show = [](double amount) { return amount > 0 ? Routines::showNumberInAAFormat(amount) : "-"; };
    addRow("", "Current run", "Current session", CREAM);
    const std::vector<CoinsStatsController::Line> lines = statistics.listEarnings();
    double earnedInSession = 0;
    // Only lines that count money go into the sum, as the others are amounts of something else.
    // The total of the run comes ready from the controller.
    for (const auto& line : lines) earnedInSession += line.isMoney ? line.session : 0;
    addRow("Earned", show(statistics.totalEarningsThisRound), show(earnedInSession), GOLD);
    for (const auto& line : lines) addRow(line.name, show(line.run), show(line.session), WHITE);
    addText(*this, "A reset empties the right column and nothing else",
            {.maxWidth = TABLE - 40, .boxHeight = 30, .fontScale = .58, .color = CREAM}, {0, bottom_ + 24});
    addText(*this, "v:" + std::string(ConstLibrary::NGversionNum),
            {.fontScale = .5, .color = DIM, .isTranslatable = false}, {0, bottom_ + 52});
}

void StatisticsTable::addRow(std::string_view source, const std::string& run, const std::string& session,
                             uint32_t color) {
    // The stripe is added before the texts so that it lies behind them. Its size has to wait until
    // they have been wrapped.
    const Ref<Image> stripe = Routines::buildImageFromTexture(Assets::NEW_TMP_SQUARE, this, 0, bottom_, TOP_CENTER);
    const auto write = [&](std::string_view text, double width, TextAlign align, double x) {
        const TextStyle style{.maxWidth = width, .fontScale = 23. / 36, .color = color, .align = align};
        return addShadowedText(*this, text, style, Point{x, bottom_} + FIRST_LETTER)->getTextLines();
    };
    // With these widths the session column ends at x = 300 and the run column at 300 - 94 - 32 =
    // 174, before the shift by FIRST_LETTER.
    const double right = TABLE / 2 - CELL_MARGIN;
    // The tallest of the three cells decides the height: three lines give 34 + 28 * 2 = 90.
    const int lines = std::max({write(source, NAME, TextAlign::Left, CELL_MARGIN - TABLE / 2),
                                write(run, NUMBER, TextAlign::Right, right - NUMBER - GAP),
                                write(session, NUMBER, TextAlign::Right, right)});
    const double height = ROW + LINE * (lines - 1);
    stripe->setSize(TABLE, height);
    stripe->setTint(0x101B20);
    // The heading has no source and gets no stripe. The shades alternate as long as a row adds
    // four children, the stripe and three texts: a count of 8 gives .7, and 12 gives .35. Another
    // child in a row would upset this.
    stripe->setAlpha(source.empty() ? 0 : count() / 4 % 2 ? .35 : .7);
    bottom_ += height;
}
