/*
 * Draws the moving parts of machines, and the effects shown on them, for pages that are looked at
 * as pictures. One page sets the same parts side by side in four columns, each brought by hand to
 * a later moment of its motion. The other builds a small world, links machines in it and starts
 * effects one after another, so that they are caught at different ages. The second page keeps its
 * world alive after returning, because the painter goes on playing frames before it takes the
 * picture.
 */
#include "machineParts.h"

#include "ingame/ProvingGround.h"
#include "ingame/ProvingWorld.h"
#include "ingame/newcore/descendants/connectors/assembly/adjacencyLinks.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/visuals/BlinkingCrystalVis.h"
#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "ingame/newcore/visuals/RoundDoor.h"
#include "ingame/newcore/visuals/SteamStream.h"
#include "ingame/newcore/visuals/Whirlpool.h"
#include "ingame/newcore/visuals/effects/BeamOfLightImpulse.h"
#include "ingame/newcore/visuals/effects/CoinBlinkEffect.h"
#include "ingame/newcore/visuals/effects/EarningsShowerVisMod.h"
#include "ingame/newcore/visuals/effects/InstantTimesMarker.h"
#include "ingame/newcore/visuals/effects/MachineHintMessage.h"
#include "ingame/newcore/visuals/effects/PuffEffect.h"
#include "ingame/newcore/visuals/effects/RadialPulsatingStar.h"
#include "ingame/newcore/visuals/effects/SmokeParticle.h"
#include "ingame/newcore/visuals/electric/ElectricCoinAnim.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "ingame/newcore/visuals/gauges/DigInformer.h"
#include "ingame/newcore/visuals/gauges/RectSliderInformer.h"
#include "ingame/newcore/visuals/gauges/SegmentedDigInformer.h"
#include "ingame/newcore/visuals/gauges/WaterInformer.h"
#include "ingame/newcore/visuals/workshop/IronMouth.h"
#include "ingame/newcore/visuals/workshop/LineOfBulbsVis.h"
#include "ingame/newcore/visuals/workshop/RayLiftingVisual.h"
#include "ingame/newcore/visuals/workshop/RotatingPoleVis.h"
#include "localparams/ConstLibrary.h"
#include "service/MyPool.h"

namespace {
/// All parts at one moment of their motions, from 0 to 3.
struct Strip {
    Sprite* column;
    int moment;

    // Makes a part from the arguments after its place, hangs it into the column at that place and
    // returns it, so that a call can go straight on to set its state.
    template <class Part, class... Args>
    Part* put(double x, double y, Args&&... args) {
        Part* part = column->add(make<Part>(std::forward<Args>(args)...));
        part->moveTo(x, y);
        return part;
    }

    void gauges() {
        // The second arrow is made with 2 and shown 0, 0.5, 2 and 4.5, so it appears below that
        // value, at it and beyond it.
        ArrowInformer *plain = put<ArrowInformer>(-75, 50), *optimal = put<ArrowInformer>(10, 50, true, 2);
        // The value is repeated thirty times to give arrows that move by steps the time to arrive.
        for (int i = 0; i < 30; ++i) plain->showValue(moment, 3), optimal->showValue(moment * moment / 2.);
        WaterInformer* glass = put<WaterInformer>(75, 95, moment);
        glass->showValue(moment, 3);
        // Completion belongs to the full glass, 3 of 3, and so to the last column.
        if (moment == 3) glass->showCompletion();
        put<RectSliderInformer>(105, 95, 8, 90, 0x553400, 0xECBE44)->showValue(moment, 3);
        // One amount per column, from a small fraction to 9.87e15, to try the different ways of
        // writing numbers. The two counters below share it.
        const double amount = std::array{7.25, 1234., 456'789., 9.87e15}[size_t(moment)];
        put<SegmentedDigInformer>(0, 140, 5)->showValue(amount, 0, true);
        DigInformer* counter = put<DigInformer>(-60, 195);
        counter->plan2ShowMoney(amount);
        counter->updateInformer();
        // The color alternates from column to column, while 1, 4, 7 and 10 are shown.
        put<LineOfBulbsVis>(15, 195, 4, 26, 1, SquareBulb::Color(moment % 2))->showVal(1 + 3 * moment);
    }

    void doors() {
        RoundDoor *outlet = put<RoundDoor>(-50, 290, 0, 0), *portal = put<RoundDoor>(0, 485, 0, 0, RoundDoor::PORTAL);
        outlet->openAndClose();
        portal->openAnim();
        // The outlet takes 0, 2, 4 and 6 steps. The portal takes two in each round, hence 0, 4, 8
        // and 12.
        for (int i = 0; i < 2 * moment; ++i) outlet->makeStep(), portal->makeStep(), portal->makeStep();
        IronMouth* mouth = put<IronMouth>(90, 290);
        mouth->initOpenAnimation();
        // Dividing by 3. keeps the fractions 0, .33, .67 and 1; whole numbers would give 0 in the
        // first three columns.
        mouth->doAnimStep(moment / 3.);
        Whirlpool* whirl = put<Whirlpool>(0, 720, Assets::NEW_PORTAL.get());
        whirl->startAnimation();
        whirl->doAnimStep(moment / 3.);
    }

    void screws() {
        put<RotatingPoleVis>(-30, 970)->doAnimStep(moment * 1.3);
        put<LongScrewOfSegments>(85, 980, Assets::ART_VAPORCOLLECTOR_SHORTARCHYMEDESPIRAL.get(), 5, 19)
            ->doAnimStep(moment / 4.);
    }

    void lights() {
        RayLiftingVisual* ray = put<RayLiftingVisual>(-65, 1110);
        ray->startAnimation(200);
        // The extra .6 shows the ray already on its way in the first column, where moment is 0.
        ray->doAnimStep(.6 + moment);
        put<BlinkingCrystalVis>(20, 1040, Assets::ART_SMALL_CRYSTALBODY.get(), Assets::ARX_SMALL_CRYSTALBLINK)
            ->showRandomParticle();
        ElectricCoinAnim* sparks = put<ElectricCoinAnim>(55, 1220);
        sparks->startRunning();
        sparks->makeStep();
        put<SteamStream>(-65, 1450)->start();
        EarningsShowerVisMod* sums = put<EarningsShowerVisMod>(55, 1450, Point{0, -100});
        sums->showEarningAnimOfVal(1250);
        sums->doAnimStep(.14 * moment);
        // The stars differ in direction alone. They are put at 0, 0 because initAnimParams gives
        // them their place.
        for (double direction : {-.4, 0., .4}) {
            RadialPulsatingStar* star = put<RadialPulsatingStar>(0, 0);
            star->initAnimParams({0, 1600}, 70, direction);
            star->doAnimStep(.04 * moment);
        }
    }
};
}  // namespace

// The columns are centered at 120, 360, 600 and 840, each 240 wide. The second parameter goes
// unused, but the table of pages asks for this signature.
void machineParts(Sprite* page, double) {
    for (int moment = 0; moment < 4; ++moment) {
        Strip strip{page->add(make<Sprite>()), moment};
        strip.column->moveTo(120 + 240 * moment, 10);
        strip.gauges();
        strip.doors();
        strip.screws();
        strip.lights();
    }
}

void effects(Sprite* page, double) {
    // Static, since the page still shows this world after the function has returned. At the next
    // call the new world is built before the assignment destroys the old one.
    static std::unique_ptr<ProvingWorld> place;
    place = std::make_unique<ProvingWorld>(make<ProvingGround>());
    place->view->setScreenSize({double(ConstLibrary::gameWidth()), double(ConstLibrary::gameHeight())});
    page->add(place->view);
    place->begin();
    World& world = *place->world;
    Machine *press = place->factory->find<Mint>(), *box = place->factory->find<Safe>();
    Machine *left = place->put<Safe>({560., 1150.}), *right = place->put<Safe>({820., 1150.});
    place->link<AdjGlassConnection>(left, right, 1);
    place->link<StomperAdjacency>(left, right, 1);
    // Equal rectangles, 230 wide and 133 high above the origin, give the effects on the three
    // boxes the same area.
    for (Machine* machine : {box, left, right}) machine->eftRect = machine->intersectionRect = {-115, -133, 115, 0};
    left->receiveBoost(30);

    using enum MachineEffect;
    // The first entry names the pair's type, which the shorter ones after it take over. The fourth
    // object of the world is taken by its index, so the world must begin with at least that many.
    for (const auto& [machine, code] : {std::pair{press, Highlighted},
                                        {left, Boosted},
                                        {right, JustUpgraded},
                                        {box, BlocksPosition},
                                        {world.objects[3], BlocksPosition}})
        world.machinesEffectsController.showEffectOnMachine(*machine, code);
    Sprite* top = place->view->getTopLayer();
    // The pauses set the ages of the effects. When the function returns, the smoke has run for .6
    // seconds and the beam for .2, while the message has just begun.
    place->play(2);
    MyPool::show<SmokeParticle>(Point{620, 1000}, top);
    place->play(.4);
    world.showEffect<BeamOfLightImpulse>({560, 1500}, Point{900, 1400});
    place->play(.2);
    MyPool::show<MachineHintMessage>(Point{800, 950}, "Fully charged!", top);
    // Fires while the painter plays its frames: at 16 per frame, 330 is passed in the 21st of 36,
    // so the puff is still young in the picture. The timer is static to outlive this function. It
    // is made once, yet its action reads the static place when it fires and so finds the present
    // world.
    static Timer halfWay{330, 1, [] { MyPool::show<PuffEffect>(Point{480, 950}, place->view->getTopLayer()); }};
    halfWay.restart();
    for (int moment = 0; moment < 4; ++moment) {
        // The factory's plain pointer is wrapped in a Ref, so that the layer shares in the coin's
        // ownership.
        Coin* coin = top->add(Ref(place->put<Coin>({620. + 90 * moment, 1640.})));
        CoinBlinkEffect* glint = top->add(make<CoinBlinkEffect>());
        glint->showOnCoin(coin);
        // The four glints are 0, .07, .14 and .21 into their run, one on each coin.
        glint->doAnimStep(.07 * moment);
    }
    DigInformer* counter = top->add(make<DigInformer>());
    counter->moveTo(860, 1200);
    // The counter is registered before the money changes, so that the change can reach it.
    world.registerMoneyInformer(counter);
    world.fixMoneyEarnings(1234);
    counter->updateInformer();
    for (double y : {100., 250.})
        MyPool::show<InstantTimesMarker>("x12", Point{400, y + 1200}, Point{1300 - 2 * y, 1500}, top);
}
