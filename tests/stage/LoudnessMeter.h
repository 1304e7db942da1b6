#pragma once

/// How loud something is, as people hear it.
class LoudnessMeter {
public:
    static constexpr int BLOCK = 512;  ///< stereo frames, at the device's rate
    using Block = std::array<double, size_t(2 * BLOCK)>;

    explicit LoudnessMeter(bool hasColours = false);

    void take(Block heard);

    double loudness() const { return loudness(0, powers_.size()); }  ///< in LUFS, silences left out
    double loudestMinute() const;
    const std::vector<double>& colours() const { return colours_; }  ///< the present power of each third of an octave

private:
    class Filter {
    public:
        using Numbers = std::array<double, 5>;
        explicit Filter(const Numbers& numbers) : numbers_(numbers) {}
        static Filter around(double hertz);
        double pass(double sample);

    private:
        Numbers numbers_;
        double first_ = 0, second_ = 0;
    };

    double loudness(size_t from, size_t to) const;

    std::array<std::vector<Filter>, 2> weights_;  // for the left and for the right
    std::vector<double> powers_;                  // of each block
    std::vector<Filter> bands_;
    std::vector<double> colours_;
};
