// The visible parts of a drill. They hang down from their origin; an animated change of height takes ten frames.
#pragma once

#include "ingame/newcore/visuals/BasicMachineVisual.h"
#include "platform/Image.h"
#include "service/UltimateTweener.h"

/// As many segments as a height asks for, stretched to fit it.
class SegmentedColumn : public Sprite {
public:
    double lastShownHeight = 0;
    void buildVisualsOfHeight(double height, bool isAnimated = false);

protected:
    SegmentedColumn(Texture* segment, double naturalHeight, int numAboveTop);
    virtual void onSegmentMade(Image&) {}

    Sprite* const scroll_ = add(make<Sprite>());
    double segmentH_ = 0;

private:
    struct ImgWithTwn {
        Ref<Image> image;
        std::unique_ptr<UltimateTweener> growth = std::make_unique<UltimateTweener>();
    };
    const Ref<Texture> texture_;
    const double naturalHeight_;
    const int numAboveTop_;
    std::vector<ImgWithTwn> segments_;
};

/// The hole. `frameId` 0: in the sea bed; 1: in the earth.
class DrillShaftVis : public SegmentedColumn {
public:
    explicit DrillShaftVis(int frameId = 0);

private:
    void onSegmentMade(Image& segment) override;
};

/// The screw. `type` 0: large; 1: small. It reaches up to a segment beyond both ends. A step of 1 moves it one segment.
class DrillScrewVis : public SegmentedColumn {
public:
    explicit DrillScrewVis(int type = 0);
    void doAnimStep(double step);
    void doBackwardsAnimStep(double step) { doAnimStep(1 - std::fmod(step, 1)); }
};

/// The head. Its base is at the depth that is shown. While its steps add up to 1, each blade runs down the head once.
class DrillPointVis : public BasicMachineVisual {
public:
    DrillPointVis();

    void showCurrentHeight(double depth, bool isAnimated = false);

private:
    UltimateTweener sinking_;
};

/// Two buckets on one axle, which fill as they go round.
class BucketWheel : public BasicMachineVisual {
public:
    BucketWheel(double phiOfTurn, double rimFromAxle);
    void showCoals(bool areShown);
    bool hasJustTipped() const;  ///< a full bucket has, in the last step

private:
    std::array<Ref<Image>, 2> coals_;
    Ref<ImageModifier> filling_;
};

/// What works at the end of a finished shaft: buckets, and over them a mouth that swallows their coal.
class PairOfKovschs : public Sprite {
public:
    PairOfKovschs();
    void doAnimStep(double phaseStep, double seconds);
    void showCoals(bool areShown) { buckets_->showCoals(areShown); }

private:
    BucketWheel* const buckets_ = add(make<BucketWheel>(40, 0));
    const Ref<ImageModifier> gulp_ = make<ImageModifier>();
};
