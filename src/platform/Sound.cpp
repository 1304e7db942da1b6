/*
 * Turns a call of play into sound: the offset becomes a count of frames, a tape is found or made,
 * and both go into a voice for the listener, if one is set, or else for the speaker. Three threads
 * meet in the speaker: the caller adds voices, SDL's audio thread mixes them, and the speaker's
 * own thread unpacks ahead of it. The lock guards what the caller and the unpacking thread share:
 * the list of new voices and the ending flag.
 */
#include "platform/Sound.h"

#include <SDL.h>

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <thread>

#include "platform/Clock.h"
#include "platform/Mixer.h"
#include "platform/Tape.h"

namespace {
constexpr double FRAMES_PER_MILLISECOND = FRAMES_PER_SECOND / 1000.;
constexpr int64_t NEXT_TRY = 30'000;  // milliseconds

/// The device's time, in frames: it goes on even where a test holds the game's clock.
int64_t now() {
    const std::chrono::duration<double> time = std::chrono::steady_clock::now().time_since_epoch();
    return int64_t(time.count() * FRAMES_PER_SECOND);
}

/// The audio device, and the thread that unpacks for it. While there is no device, nothing is heard.
class Speaker {
public:
    // Made on first use, so while a listener takes the sounds, no device is opened for them.
    static Speaker& get() {
        static Speaker speaker;
        return speaker;
    }

    void play(const std::shared_ptr<Voice>& voice) {
        if (device_ == 0 && !open()) return;
        {
            std::lock_guard guard(lock_);
            // This list, and then the unpacking thread's own, shares the voice until it is over;
            // the mixer gets a bare pointer.
            started_.push_back(voice);
        }
        wake_.notify_one();
        mixer_.add(voice.get(), now());
    }

private:
    /// The system's sound server may come up after the game: now and then another try is made.
    bool open() {
        if (Clock::milliseconds() < nextTryAt_) return false;
        // Set before the try, so after a failure the sounds of the next 30 seconds are dropped
        // without asking SDL.
        nextTryAt_ = Clock::milliseconds() + NEXT_TRY;
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
        SDL_AudioSpec format{};
        format.freq = FRAMES_PER_SECOND;
        format.format = AUDIO_F32SYS;
        format.channels = 2;
        format.samples = 512;
        format.userdata = &mixer_;
        format.callback = [](void* mixer, Uint8* bytes, int length) {
            // SDL counts bytes, the mixer frames of two floats: 4096 / 8 = 512.
            static_cast<Mixer*>(mixer)->mix(reinterpret_cast<float*>(bytes), length / int(2 * sizeof(float)), now());
        };
        device_ = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
        if (device_ == 0) {
            SDL_QuitSubSystem(SDL_INIT_AUDIO);  // or SDL would go on trying the same sound server
            return false;
        }
        unpacker_ = std::thread([this] { unpack(); });
        SDL_PauseAudioDevice(device_, 0);
        return true;
    }

    ~Speaker() {
        if (device_ == 0) return;
        // After this no callback runs, so the thread may let go of voices that the mixer still
        // points to.
        SDL_CloseAudioDevice(device_);
        {
            std::lock_guard guard(lock_);
            isEnding_ = true;
        }
        wake_.notify_one();
        unpacker_.join();
    }

    /// Fills every tape, looks again long before one has run out, and sleeps while nothing sounds.
    void unpack() {
        std::vector<std::shared_ptr<Voice>> voices;
        std::unique_lock guard(lock_);
        while (!isEnding_) {
            voices.insert(voices.end(), started_.begin(), started_.end());
            started_.clear();
            // Unpacking goes on without the lock, or play would have to wait for it.
            guard.unlock();
            for (const auto& voice : voices) voice->unpack();
            std::erase_if(voices, [](const auto& voice) { return voice->isOver(); });
            guard.lock();
            // A voice added during the unpacking has already sent its wake-up; this check finds
            // it, and the wait ends at once.
            const auto hasWork = [this] { return isEnding_ || !started_.empty(); };
            if (voices.empty())
                wake_.wait(guard, hasWork);
            else
                wake_.wait_for(guard, std::chrono::milliseconds(500), hasWork);
        }
    }

    SDL_AudioDeviceID device_ = 0;
    int64_t nextTryAt_ = 0;
    Mixer mixer_;
    std::mutex lock_;
    std::condition_variable wake_;
    std::vector<std::shared_ptr<Voice>> started_;
    bool isEnding_ = false;
    std::thread unpacker_;
};

Sound::Listener otherListener;
}  // namespace

void SoundChannel::stop() { voice_->stop(); }

Ref<Sound> Sound::load(Bytes ogg) {
    auto recording = Recording::read(std::move(ogg));
    return recording ? adopt(new Sound(*std::move(recording))) : nullptr;
}

Sound::Sound(Recording recording) : recording_(new Recording(std::move(recording))) {}

Sound::~Sound() = default;

void Sound::takeOver(Listener listener) { otherListener = std::move(listener); }

double Sound::milliseconds() const { return double(recording_->length) / FRAMES_PER_MILLISECOND; }

Ref<SoundChannel> Sound::play(double fromMilliseconds, double volume, double pan) {
    // An offset beyond the end becomes the end, and a negative one the beginning.
    const int64_t from = int64_t(std::clamp(fromMilliseconds, 0., milliseconds()) * FRAMES_PER_MILLISECOND);
    const auto tape = tape_ ? tape_ : std::make_shared<Tape>(*recording_, from);
    if (recording_->isShort()) tape_ = tape;
    const auto voice = std::make_shared<Voice>(tape, from, volume, pan);
    otherListener ? otherListener(*this, voice) : Speaker::get().play(voice);
    return adopt(new SoundChannel(voice));
}
