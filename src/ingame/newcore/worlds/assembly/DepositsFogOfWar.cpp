/*
 * Keeps track of which cells of the ground are uncovered, puts coal into some of them and draws
 * the dark covers over the rest. A cell goes from hidden to uncovered through uncover, which feeds
 * both a list, for saving and drawing, and a set, for quick lookup. Chance plays a part only in
 * checkCellWithCoords, and cells in specialDepValues_ are exempt from it. Drawing is a separate
 * step, so callers ask for actualizeHiddenCellsMarkers after they have changed cells.
 */
#include "ingame/newcore/worlds/assembly/DepositsFogOfWar.h"

#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

using Cell = DepositsFogOfWar::Cell;

DepositsFogOfWar::DepositsFogOfWar(World& world) : world_(world) {}
DepositsFogOfWar::~DepositsFogOfWar() = default;

// Around the first screen nothing is left to chance.
void DepositsFogOfWar::setStartParams(Point origin, BGDObject* ground) {
    // Five of these lie in row 0. The loop below marks the other 23 cells from -10 to 17 in that
    // row as EMPTY, so that no chance is drawn for them.
    static constexpr Cell FIRST_COAL[] = {{-6, 0}, {-6, 1}, {-7, 2}, {-9, 0}, {-10, 0}, {14, 0}, {14, 2}, {17, 0}};
    origin_ = origin;
    ground_ = ground;
    uncoveredCells_.clear();
    isUncovered_.clear();
    specialDepValues_.clear();
    for (const Cell cell : FIRST_COAL) specialDepValues_.push_back({cell, COAL});
    for (int x = -10; x <= 17; ++x)
        if (!findSpecial({x, 0})) specialDepValues_.push_back({{x, 0}, EMPTY});
}

// ---- the grid ------------------------------------------------------------------------------------------------------

Cell DepositsFogOfWar::findCell(Point inWorld) const {
    const Point inCells = inWorld - origin_;
    // Rounding down matters left of the origin: an x of -1 belongs to cell -1, while cutting off
    // the fraction would give cell 0.
    return {toWhole(std::floor(inCells.x / CELL_SIDE)), toWhole(std::floor(inCells.y / CELL_SIDE))};
}

Point DepositsFogOfWar::getCentre(Cell cell) const { return origin_ + Point{cell.x + .5, cell.y + .5} * CELL_SIDE; }

DepositsFogOfWar::Span DepositsFogOfWar::findSpan(const Rect& area) const {
    // Rows above the ground do not count, hence the 0. The far end is rounded up and used
    // inclusively: with the origin at 0, an area from -400 to 400 spans columns -3 to 3, though
    // column 3 starts at 450.
    const Cell first = findCell({area.left, area.top});
    return {{first.x, std::max(0, first.y)},
            {toWhole(std::ceil((area.right - origin_.x) / CELL_SIDE)),
             toWhole(std::ceil((area.bottom - origin_.y) / CELL_SIDE))}};
}

// Clockwise round ever larger diamonds, from just above the left corner.
Cell DepositsFogOfWar::findCellCoords4Machine2Look(Point inWorld) const {
    Cell cell = findCell(inWorld);
    // Once a hidden cell is reached the remaining walks take no step, so cell stays on it.
    const auto walk = [&](int steps, int dx, int dy) {
        for (; steps > 0 && !isHidden(cell); --steps) cell = {cell.x + dx, cell.y + dy};
    };
    // Ring 1 visits (0,-1), (1,0), (0,1) and (-1,0) relative to the start, and ring n has 4n
    // cells. The search ends because uncovered cells are finite in number while the rows below go
    // on without limit.
    for (int ring = 1; !isHidden(cell); ++ring) {
        walk(1, 0, -1);
        walk(ring - 1, 1, -1);
        walk(ring, 1, 1);
        walk(ring, -1, 1);
        walk(ring, -1, -1);
    }
    return cell;
}

bool DepositsFogOfWar::isUncoveredDownTo(double y) const {
    // A single cell in whatever column is enough, if its lower edge reaches y.
    return std::ranges::any_of(uncoveredCells_, [&](Cell cell) { return getCentre(cell).y + CELL_SIDE / 2 >= y; });
}

// ---- uncovering ----------------------------------------------------------------------------------------------------

const DepositsFogOfWar::SpecialCell* DepositsFogOfWar::findSpecial(Cell cell) const {
    // The pointer leads into a vector, so it must not be used after an entry has been added.
    // checkCellWithCoords reads it before createDeposit can do so.
    const auto found = std::ranges::find(specialDepValues_, cell, &SpecialCell::cell);
    return found == specialDepValues_.end() ? nullptr : &*found;
}

void DepositsFogOfWar::uncover(Cell cell) {
    // The set refuses duplicates, which keeps them out of the list too.
    if (isUncovered_.insert(cell).second) uncoveredCells_.push_back(cell);
}

// A deposit that is found by chance takes a hidden neighbour as well.
void DepositsFogOfWar::checkCellWithCoords(Cell cell, double chanceOfCoal) {
    // A cell gets one chance of coal: once uncovered, later calls leave it alone.
    if (!isHidden(cell)) return;
    const SpecialCell* const special = findSpecial(cell);
    const bool isLeftFree = isHidden({cell.x - 1, cell.y}), isRightFree = isHidden({cell.x + 1, cell.y});
    if (special && special->content == COAL) {
        createDeposit(cell.x, cell.x, cell.y);
    } else if (!special && Chance::next() < chanceOfCoal && (isLeftFree || isRightFree)) {
        // With both neighbours hidden a coin toss decides. If only the left one of cell 5 is
        // hidden, left is 4 and the deposit spans 4 and 5.
        const int left = cell.x - (isLeftFree && (!isRightFree || Chance::next() < .5));
        createDeposit(left, left + 1, cell.y);
    }
    uncover(cell);
}

void DepositsFogOfWar::createDeposit(int left, int right, int row) {
    const Point middle = (getCentre({left, row}) + getCentre({right, row})) * .5;
    // Deeper rows hold more: row 0 gives 1000, row 2 gives 2250 and row 4 gives 4000. The position
    // strays by up to 25 from the middle.
    world_.factory->create<SurfaceDeposit>({middle.x + Routines::randomNumberFromToIncl(-25, 25),
                                            middle.y + Routines::randomNumberFromToIncl(-25, 25), 0,
                                            1000 * std::pow(1 + row / 4., 2)});
    world_.countPlayersAct("discover_coal");
    for (int x : {left, right}) uncover({x, row});

    for (int y = row - 1; y <= row + 1; ++y) {  // the next deposit keeps its distance
        const int reach = y == row ? 2 : 1;
        // For a deposit on 4 and 5 in row 0 this marks 2, 3, 6 and 7 beside it and 3 to 6 below,
        // where they are still hidden. Cells already decided keep their content, so planned coal
        // is not lost.
        for (int x = left - reach; x <= right + reach; ++x)
            if (isHidden({x, y}) && !findSpecial({x, y})) specialDepValues_.push_back({{x, y}, EMPTY});
    }
}

void DepositsFogOfWar::react2NewVisibleRect(const Rect& across) {
    const auto [first, last] = findSpan(across);
    for (int x = first.x; x <= last.x; ++x) checkCellWithCoords({x, 0});
}

void DepositsFogOfWar::forbidDepositsBehindWorldRect(const Rect& area) {
    const auto [first, last] = findSpan(area);
    // Goes straight to uncover, past checkCellWithCoords, so no deposit can arise here.
    for (int x = first.x; x <= last.x; ++x)
        for (int y = first.y; y <= last.y; ++y) uncover({x, y});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

// One cover for each run of hidden cells in a row, and one for all that lies deeper than anybody has looked. They are
// translucent, so they must not overlap.
void DepositsFogOfWar::actualizeHiddenCellsMarkers() {
    if (!ground_ || ground_->isQueued4Removal) return;
    ground_->addAt(covers_, 1);  // under the topsoil, which hides their upper edge
    covers_->removeAll();
    const auto cover = [this](Cell from, int columns, int rows) {
        const Ref<Image> veil = covers_->add(make<Image>(), origin_ + Point(from.x, from.y) * CELL_SIDE);
        veil->setSize(columns * CELL_SIDE, rows * CELL_SIDE);
        veil->setTint(0x1E1622);
        veil->setAlpha(.74);
    };
    const auto [first, last] = findSpan(ground_->currentExpansionRect);
    int y = first.y;
    // Rows are taken singly down to the deepest one with an uncovered cell.
    for (; y <= last.y && isUncoveredDownTo(getCentre({0, y}).y); ++y)
        for (int x = first.x, from = x; x <= last.x + 1; ++x) {
            // The loop runs one column past the end to close the last run. With columns 0 to 4 and
            // 2 uncovered, the covers are 0 to 1 and 3 to 4.
            if (x <= last.x && isHidden({x, y})) continue;
            if (x > from) cover({from, y}, x - from, 1);
            from = x + 1;
        }
    if (y <= last.y) cover({first.x, y}, last.x - first.x + 1, last.y - y + 1);
    for (const Cell cell : uncoveredCells_) layBanksAround(cell);
}

// The banks hide the straight edges of the covers.
void DepositsFogOfWar::layBanksAround(Cell cell) {
    constexpr double BELOW_SKY = 45;
    for (const Cell side : {Cell{-1, 0}, {1, 0}, {0, -1}, {0, 1}}) {
        // Cells above row 0 do not count as hidden, so no bank is laid along the surface.
        if (!isHidden({cell.x + side.x, cell.y + side.y})) continue;
        Point at = getCentre(cell) + Point(side.x, side.y) * (CELL_SIDE / 2);
        if (side.x && cell.y == 0) at.y += BELOW_SKY;
        const Ref<Image> bank = Routines::buildImageFromTexture(Assets::NEW_GROUND_FOG_OF_WAR, covers_, at.x, at.y);
        const int place = cell.x + cell.y;  // turns and mirrors banks, so that neighbours differ
        // An odd negative place leaves -1, which still counts as true, so the pattern goes on left
        // of the origin.
        bank->setRotation((side.x ? PI / 2 : 0) + (place % 2 ? PI : 0));
        bank->setScale(4);
        if (place % 3 == 0) bank->setScaleY(-5);
    }
}

// ---- saves ---------------------------------------------------------------------------------------------------------

void DepositsFogOfWar::save2Ar(SaveWriter& to) {
    // The content of an uncovered cell is not asked for again, so it need not be saved. The order
    // of the writes below must match the reads in loadFromAr.
    std::erase_if(specialDepValues_, [this](const SpecialCell& special) { return !isHidden(special.cell); });
    to.write(ground_ ? ground_->arId : -1);
    to.write(origin_);
    to.write(double(specialDepValues_.size()));
    for (const auto& [cell, content] : specialDepValues_)
        for (int number : {cell.x, cell.y, int(content)}) to.write(number);
    to.write(double(uncoveredCells_.size()));
    for (const Cell cell : uncoveredCells_) to.write(Point(cell.x, cell.y));
}

void DepositsFogOfWar::loadFromAr(SaveReader& from) {
    savedGround_ = from.whole();
    // The ground is not known yet: its id waits in savedGround_ for afterLoadActualization. The
    // default special cells this call creates are replaced below, since the list is resized to the
    // saved count and each entry overwritten.
    setStartParams(from.point(), nullptr);
    specialDepValues_.resize(size_t(from.count(3)));
    for (SpecialCell& special : specialDepValues_)
        special = {{from.whole(), from.whole()}, from.whole() == COAL ? COAL : EMPTY};
    // Braces evaluate from left to right, so x is read before y. Going through uncover rebuilds
    // the set along with the list.
    for (int left = from.count(2); left > 0; --left) uncover({from.whole(), from.whole()});
}

bool DepositsFogOfWar::afterLoadActualization() {
    ground_ = world_.bgds.find(std::exchange(savedGround_, -1));
    return ground_ != nullptr;
}
