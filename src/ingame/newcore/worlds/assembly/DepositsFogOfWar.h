#pragma once

#include <set>

#include "platform/Sprite.h"
#include "platform/Timer.h"

class BGDObject;
class SaveReader;
class SaveWriter;
class World;

/// Hides the ground in square cells. Whoever uncovers one may find a deposit of coal in it.
class DepositsFogOfWar {
public:
    static constexpr double CELL_SIDE = 150;
    struct Cell {
        int x = 0, y = 0;  ///< row 0 lies just below the ground line
        auto operator<=>(const Cell&) const = default;
    };

    explicit DepositsFogOfWar(World& world);
    ~DepositsFogOfWar();
    void setStartParams(Point origin, BGDObject* ground);  ///< all is hidden again

    Cell findCell(Point inWorld) const;
    Point getCentre(Cell cell) const;
    bool isHidden(Cell cell) const { return cell.y >= 0 && !isUncovered_.contains(cell); }
    Cell findCellCoords4Machine2Look(Point inWorld) const;  ///< the nearest hidden one
    bool isUncoveredDownTo(double y) const;

    void checkCellWithCoords(Cell cell, double chanceOfCoal = .2);
    void react2NewVisibleRect(const Rect& across);  ///< uncovers the first row
    void forbidDepositsBehindWorldRect(const Rect& area);

    void actualizeHiddenCellsMarkers();
    void actualizeHiddenCellsMarkersAfterDelay() { redraw_.restart(); }

    void save2Ar(SaveWriter& to);
    void loadFromAr(SaveReader& from);
    bool afterLoadActualization();  ///< false: the save told of no ground

private:
    enum Content { EMPTY = 1, COAL = 2 };
    struct SpecialCell {
        Cell cell;
        Content content;
    };
    struct Span {
        Cell first, last;
    };

    Span findSpan(const Rect& area) const;  // of the cells below the ground line
    const SpecialCell* findSpecial(Cell cell) const;
    void uncover(Cell cell);
    void createDeposit(int left, int right, int row);
    void layBanksAround(Cell uncovered);

    World& world_;
    Point origin_;
    std::vector<SpecialCell> specialDepValues_;  // cells whose content is decided in advance
    std::vector<Cell> uncoveredCells_;           // in the order of uncovering
    std::set<Cell> isUncovered_;

    Ref<BGDObject> ground_;
    int savedGround_ = -1;
    const Ref<Sprite> covers_ = make<Sprite>();
    Timer redraw_{200, 1, [this] { actualizeHiddenCellsMarkers(); }};
};
