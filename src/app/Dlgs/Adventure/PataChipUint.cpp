/*
 * Shows one record and swaps between two images as it is chosen or not.
 */
#include "app/Dlgs/Adventure/PataChipUint.h"

#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

PataChipUint::PataChipUint(int record) : view_(addLayout("ui/wujingaota3UI.json")) {
  // Records 0 and 1 stay as they are; 10 reads 11.
  view_.text("censhu").set(record > 1 ? int64_t(record) + 1 : record);
}

void PataChipUint::setChosen(bool chosen) {
  view_.showOnly(chosen ? "Image_1" : "Image_2", {"Image_1", "Image_2"});
}

}  // namespace app
