/*
 * Stands in for the sound device and measures what would be heard. Each voice that a Sound starts
 * is sorted by its file name into a channel with its own mixer and meter. As game time passes,
 * hear mixes the channels in whole blocks and passes the sums to the meters for effects, for music
 * and for both. From the bands of the first two it also gathers how much of the music stands out,
 * which report prints with the rest.
 */
#include "Ear.h"

#include <iomanip>
#include <ostream>

#include "managers/Assets.h"
#include "platform/Folder.h"
#include "platform/Sound.h"
#include "platform/Tape.h"

namespace {
constexpr std::string_view MUSIC = "music", EFFECT = "snd_";
constexpr double CLEARLY = 1.6;  // times as powerful: 2 decibels

LoudnessMeter::Block operator+(LoudnessMeter::Block one, const LoudnessMeter::Block& other) {
    std::ranges::transform(one, other, one.begin(), std::plus());
    return one;
}
}  // namespace

Ear::Ear() : files_(Folder::installation().list("data/sound")) {
    Sound::takeOver([this](const Sound& sound, const std::shared_ptr<Voice>& voice) { add(sound, voice); });
}

// The hook holds a pointer to this Ear, so it must be gone before the Ear is.
Ear::~Ear() { Sound::takeOver(nullptr); }

void Ear::add(const Sound& sound, const std::shared_ptr<Voice>& voice) {
    const auto nameOf = [](const std::string& file) { return file.substr(0, file.find('.')); };
    // A Sound is recognized by its address among the loaded ones, so it has to come from one of
    // the listed files.
    const auto file = std::ranges::find(files_, &sound, [&](auto& one) { return Assets::manager->sound(nameOf(one)); });
    const std::string name = nameOf(*file);
    const size_t from = name.starts_with(EFFECT) ? EFFECT.size() : 0;
    // Drops the prefix and the last underscore with what follows, so snd_saw_2 and snd_saw_3 would
    // share the channel saw. For snd_saw the subtraction wraps round to a huge length, and substr
    // takes the whole rest.
    Channel& channel = channels_[name.substr(from, name.rfind('_') - from)];
    ++channel.starts;
    channel.voices.push_back(voice);
    // The mixer gets a bare pointer; the list above keeps the voice alive until it is over.
    channel.mixer.add(voice.get(), int64_t(asked_));
}

LoudnessMeter::Block Ear::Channel::hear(int64_t now) {
    std::array<float, std::tuple_size_v<LoudnessMeter::Block>> frames{};
    for (const auto& voice : voices) voice->unpack();
    mixer.mix(frames.data(), LoudnessMeter::BLOCK, now);
    // Only after the mix, which still needs the voices.
    std::erase_if(voices, [](const auto& voice) { return voice->isOver(); });
    LoudnessMeter::Block block;
    std::ranges::copy(frames, block.begin());
    meter.take(block);
    return block;
}

void Ear::hear(double seconds) {
    seconds_ += seconds;
    asked_ += seconds * FRAMES_PER_SECOND;
    // A remainder shorter than a block stays in asked_ and is mixed by a later call.
    while (double(heard_ + LoudnessMeter::BLOCK) <= asked_) {
        heard_ += LoudnessMeter::BLOCK;
        LoudnessMeter::Block ofEffects{}, ofMusic{};
        for (auto& [code, channel] : channels_) {
            LoudnessMeter::Block& sum = code == MUSIC ? ofMusic : ofEffects;
            sum = sum + channel.hear(heard_);
        }
        // Silent blocks are passed on too, which keeps the three meters in step.
        effects.take(ofEffects);
        music.take(ofMusic);
        all.take(ofEffects + ofMusic);
        for (size_t i = 0; i < music.colours().size(); ++i) {
            const double power = music.colours()[i];
            musicPower_ += power;
            // Judged band by band: music of power 4 is clear beside effects of 2, as 4 > 3.2, but
            // not beside 3.
            if (power > CLEARLY * effects.colours()[i]) clearPower_ += power;
        }
    }
}

void Ear::startAfresh() {
    // The channels with their mixers and voices stay, and so do asked_ and heard_, as playing
    // voices were placed by that count.
    for (auto& [code, channel] : channels_) {
        channel.starts = 0;
        channel.meter = LoudnessMeter();
    }
    effects = music = LoudnessMeter(true);
    all = LoudnessMeter();
    seconds_ = musicPower_ = clearPower_ = 0;
}

double Ear::musicInTheClear() const { return clearPower_ / musicPower_; }

// Throws std::out_of_range for a code that has not been played.
double Ear::loudness(const char* code) const { return channels_.at(code).meter.loudness(); }

double Ear::startsAMinute() const {
    int starts = 0;
    for (const auto& [code, channel] : channels_) starts += code == MUSIC ? 0 : channel.starts;
    return starts / seconds_ * 60;
}

void Ear::report(std::ostream& out) const {
    const auto row = [&out](const std::string& name, const LoudnessMeter& meter) -> std::ostream& {
        return out << std::left << std::setw(22) << name << std::right << std::setw(6) << meter.loudness()
                   << std::setw(17) << meter.loudestMinute();
    };
    out << std::fixed << std::setprecision(1) << "                        LUFS   loudest minute   a minute\n";
    for (const auto& [code, channel] : channels_) {
        // Music has a row of its own below, and channels without a start since startAfresh are
        // left out.
        if (channel.starts == 0 || code == MUSIC) continue;
        row(code, channel.meter) << std::setw(11) << channel.starts / seconds_ * 60 << '\n';
    }
    row("all effects", effects) << std::setw(11) << startsAMinute() << '\n';
    if (musicPower_ > 0) row("music", music) << "   in the clear: " << 100 * musicInTheClear() << " %\n";
    row("all", all) << '\n';
}
