/*
 * Converts a fight attribute's points into a fraction that shrinks as the level rises, from one
 * table of rates.
 */
#include "features/role/FightRates.h"

#include <algorithm>
#include <iterator>
#include <limits>

#include "features/role/RoleAttributeType.h"

namespace G {

float FightRate(int attributeTypeId, int value, int level) {
  using Type = RoleAttributeType;
  struct Rate {
    int attribute;
    // Without a `most` of its own, a rate has practically no upper limit and can exceed 1.
    float perLevel, base, most = std::numeric_limits<float>::max();
  };
  static constexpr Rate kRates[] = {{Type::ATTRIBUTE_TYPE_WAIGONGFANGYU, 66.72f, 600, 0.95f},
                                    {Type::ATTRIBUTE_TYPE_NEIGONGFANGYU, 66.72f, 600, 0.95f},
                                    {Type::ATTRIBUTE_TYPE_WAIGONGZHIMINGYIJI, 66.72f, 600},
                                    {Type::ATTRIBUTE_TYPE_NEIGONGZHIMINGYIJI, 66.72f, 600},
                                    {Type::ATTRIBUTE_TYPE_WAIGONGCHUANTOU, 100, 900},
                                    {Type::ATTRIBUTE_TYPE_NEIGONGCHUANTOU, 100, 900},
                                    {Type::ATTRIBUTE_TYPE_WAIGONGZHAOJIA, 100, 900},
                                    {Type::ATTRIBUTE_TYPE_NEIGONGZHAOJIA, 100, 900},
                                    {Type::ATTRIBUTE_TYPE_RENJIN, 33.36f, 300},
                                    {Type::ATTRIBUTE_TYPE_GEDANG, 50, 450}};
  const auto rate = std::ranges::find(kRates, attributeTypeId, &Rate::attribute);
  if (rate == std::end(kRates)) return 0;
  // The value is divided by level * perLevel + base. At level 50 the first row gives 50 * 66.72 +
  // 600 = 3936, so 1968 points come to 0.5, and 3936 points would come to 1 but are held at 0.95.
  // The bases are positive, so level 0 does not divide by zero.
  return std::min(static_cast<float>(value) / (static_cast<float>(level) * rate->perLevel + rate->base), rate->most);
}

}  // namespace G
