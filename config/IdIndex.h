#pragma once

#include <cstdint>
#include <vector>

namespace G {

// Finds the place of an id in a list; the first of equal ids counts.
class IdIndex {
 public:
  // Forgets all and makes room for `count` ids.
  void Reserve(std::size_t count) {
    bits_ = 2;
    while (std::size_t(1) << bits_ < 2 * count) ++bits_;
    slots_.assign(std::size_t(1) << bits_, {});
  }
  // False when the id has a place already.
  bool Add(int id, int place) {
    Slot& slot = slots_[SlotOf(id)];
    if (slot.place >= 0) return false;
    slot = {id, place};
    return true;
  }
  // -1 when there is none.
  int Find(int id) const { return slots_.empty() ? -1 : slots_[SlotOf(id)].place; }

 private:
  struct Slot {
    int id = 0;
    int place = -1;
  };

  // The id's slot or the free one that it would take; at least half of them are free.
  std::size_t SlotOf(int id) const {
    std::size_t at = std::uint32_t(id) * 0x9E3779B1u >> (32 - bits_);
    while (slots_[at].place >= 0 && slots_[at].id != id) at = (at + 1) & (slots_.size() - 1);
    return at;
  }

  int bits_ = 0;
  std::vector<Slot> slots_;
};

}  // namespace G
