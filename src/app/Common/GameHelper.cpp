/*
 * Shortens amounts of money by trying the bands from the largest down, where the first one reached
 * sets unit, decimals and suffix; amounts below 1000, negative ones included, are written in full.
 */
#include "app/Common/GameHelper.h"

namespace app::gamehelper {

namespace {

struct MoneyBand {
  int64_t from;
  int64_t unit;  ///< one step of the last shown digit
  int decimals;
  char suffix;
};
constexpr MoneyBand kMoneyBands[] = {
    {100'000'000, 1'000'000, 0, 'M'}, {10'000'000, 100'000, 1, 'M'}, {1'000'000, 10'000, 2, 'M'},
    {100'000, 1'000, 0, 'K'},         {10'000, 100, 1, 'K'},         {1'000, 10, 2, 'K'},
};
constexpr int64_t kTooMuchToTell = 10'000'000'000;

}  // namespace

std::string turnNumberToKM(int64_t amount) {
  if (amount >= kTooMuchToTell) return "9999M";
  for (const MoneyBand& band : kMoneyBands) {
    if (amount < band.from) continue;
    std::string digits = std::to_string(amount / band.unit);
    // 1,234,567 gives 123, then 1.23M; 1,200,000 ends as 1.2M. Bands without decimals skip this,
    // or 100K would lose its zeros.
    if (band.decimals > 0) {
      digits.insert(digits.end() - band.decimals, '.');
      digits.erase(digits.find_last_not_of('0') + 1);
      if (digits.back() == '.') digits.pop_back();
    }
    return digits + band.suffix;
  }
  return std::to_string(amount);
}

}  // namespace app::gamehelper
