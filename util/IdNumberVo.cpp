#include "util/IdNumberVo.h"

#include "util/Text.h"

namespace G {

List<Ptr<IdNumberVo>> IdNumberVo::create(std::string_view val) {
  // An odd number of separators makes an even number of pieces.
  if (std::ranges::count(val, '|') % 2 == 0) return {};
  const std::vector<int> numbers = text::Ints(val, '|');
  std::vector<Ptr<IdNumberVo>> entries;
  for (std::size_t i = 0; i < numbers.size(); i += 2) entries.push_back(New<IdNumberVo>(numbers[i], numbers[i + 1]));
  return entries;
}

}  // namespace G
