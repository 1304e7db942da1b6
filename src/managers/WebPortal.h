// The site whose page shows the web edition.
#pragma once

namespace WebPortal {
/// What the page tells the game before it starts.
struct Page {
    std::string address;
    std::function<void(std::string_view name, double value)> submitStatistic;  ///< empty if the site keeps none
};
inline Page page;

bool isZoza();   ///< the page belongs to the one portal that takes the game's statistics
void connect();  ///< from now on the worlds' statistics go to that portal, if the game is on it
}  // namespace WebPortal
