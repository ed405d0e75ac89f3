#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

class DevLoginLayer;

/// Asks for consent to the user agreement and the privacy policy. It stays until the player answers.
class YinsiGonggao : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(Handle<DevLoginLayer> login);
};

}  // namespace app
