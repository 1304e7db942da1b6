// The site whose page shows the web edition.
#pragma once

namespace WebPortal {
/// What the page tells the game before it starts.
struct Page {
    std::string address;
    std::function<void(std::string_view name, double value)> submitStatistic;  ///< empty where it keeps none
};
inline Page page;

bool isZoza();   ///< the game is shown on Kongregate, the one portal that takes its statistics
void connect();  ///< from now on the worlds' statistics go there, if anywhere
}  // namespace WebPortal
