/*
 * Passes a text only if the check finds no fault; otherwise it shows the tip for that fault and
 * returns false.
 */
#include "ui/dialogs/MayPost.h"

#include "ui/dialogs/PopTips.h"
#include "util/MaskWord.h"

namespace G {

bool MayPost(std::string_view text, int most, int emptyTip, int forbiddenTip) {
  constexpr int kTooLong = 21800797;
  const TextFault fault = CheckText(text, most);
  if (fault == TextFault::Empty) Tip(emptyTip);
  if (fault == TextFault::Long) Tip(kTooLong, most);
  if (fault == TextFault::Word) Tip(forbiddenTip);
  return fault == TextFault::None;
}

}  // namespace G
