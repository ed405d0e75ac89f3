/*
 * Numbers the hub's places, waits for the hub to appear and strips its dialogs off the scene.
 */
#pragma once
#include <stdexcept>
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Main/MainLayer.h"
#include "tools/session/Session.h"

/// Every tab and dialog that the hub opens.
inline std::vector<app::HubPlace> allPlaces() {
  std::vector<app::HubPlace> places;
  // Relies on the places being numbered from 0 without gaps, with `Chat` the last.
  for (int place = 0; place <= int(app::HubPlace::Chat); ++place) places.push_back(app::HubPlace(place));
  return places;
}

inline app::MainLayer& waitForHub(platform::Driver& driver) {
  if (!driver.waitFor([] { return onScene<app::MainLayer>(); }))
    throw std::runtime_error("the hub does not load");
  return *onScene<app::MainLayer>();
}

// Ends only because a removed dialog is no longer found by the next search.
inline void removeDialogs() {
  while (auto* dialog = onScene<app::BaseDlg>()) dialog->remove();
}
