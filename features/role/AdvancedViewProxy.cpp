/*
 * Keeps the stages in a list where stage 1 comes first, replacing those it already has.
 */
#include "features/role/AdvancedViewProxy.h"

#include "util/Lists.h"

namespace G {

void AdvancedViewProxy::PutStage(AdvanvedData stage) {
  const int number = stage.mStage;
  if (number < 1) return;
  // With two stages held, number 3 is appended and number 2 overwrites the second.
  if (std::ssize(List_Data) < number) {
    List_Data.push_back(std::move(stage));
  } else {
    At1(List_Data, number) = std::move(stage);
  }
}

}  // namespace G
