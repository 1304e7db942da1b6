#pragma once

#include "platform/Ref.h"
#include "service/Interval.h"

class RpmInformer;
class World;

/// Keeps a label with its speed on every wheel, as long as the player wants to see them.
class InformersLayerController {
public:
    explicit InformersLayerController(const World& world);
    ~InformersLayerController();

    void doStep(double realMoment);
    void clearVisualizations();

private:
    void showRPMInformers();

    const World& world_;
    std::vector<Ref<RpmInformer>> labels_;
    Interval betweenScans_{1};
};
