#pragma once

#include "service/SavedNumbers.h"

class World;
struct ObjectClass;

/// Reads a saved world over as many frames as it takes, so that the screen doesn't freeze. Objects that make no sense
/// are left out; a save that is not whole is given up, and its slot never written over.
class LoadingController {
public:
    static constexpr int BUDGET = 30;  ///< milliseconds a frame

    explicit LoadingController(World& world) : world_(world) {}

    /// Whether a save would load. Makes no objects, but leaves the world good for nothing else.
    bool canRead(const std::vector<double>& cells, const std::string& version);
    /// A block must end where it says. Only a later release may have put more into it, which is passed over.
    static void endBlock(SaveReader& from, double end);

    void initializeLoading(const std::vector<double>& cells, const std::string& version);
    void doLoading();
    bool isLoading() const { return reader_.has_value(); }
    double getLoadPercent() const;  ///< from 0 to 1
    bool hasFailed() const { return hasFailed_; }
    bool hasMisread() const { return hasMisread_; }  ///< a class does not read what it once wrote: a mistake of ours

private:
    bool readUpToObjects(SaveReader& from);  ///< false if the save is damaged, there or further on
    void nextList();
    void loadOne();
    void checkThatAllIsRead(const SaveReader& entry, const ObjectClass& type);
    void giveUp();
    void close();

    World& world_;
    std::vector<double> cells_;
    std::optional<SaveReader> reader_;
    int list_ = -1, count_ = 0, loaded_ = 0;
    double listEnd_ = 0;
    bool hasFailed_ = false, hasMisread_ = false;
};
