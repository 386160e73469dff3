/*
 * Runs a request's deal between two readings of what the role has, and notes the request if the
 * readings differ. Two collections carry this from call to call: one of the requests that changed
 * something, by name and bytes, and one of the lines for those that did so again. Taking the lines
 * empties both, so the count starts afresh.
 */
#include "standin/server/Ledger.h"

#include <set>

#include "net/wire/Codec.h"
#include "standin/server/Role.h"
#include "util/Text.h"

namespace {

std::set<std::string> done;  // by their bytes
std::vector<std::string> twice;

using Belongings = std::map<std::string, engine::Json>;

Belongings Read(const Role& role) {
  Belongings all;
  for (const auto& [point, count] : role.points) all[std::to_string(point)] = engine::Json::From(count);
  std::map<int, int> counts;
  // Summed over the slots, so that moving or splitting stacks is no change: 3 and 2 of item 7 read
  // as 5 either way.
  for (const auto& [slot, stack] : role.items) counts[stack.item] += stack.count;
  for (const auto& [item, count] : counts) all[std::to_string(item)] = engine::Json::From(count);
  const engine::Json kept = kept::Write(role.kept);
  for (const auto& [name, record] : kept.Members()) all[name] = record;
  return all;
}

std::string Changes(const Belongings& before, const Belongings& after) {
  std::set<std::string> changed;
  // Both ways round, as one pass misses names that only the other side has.
  for (const auto& [one, other] : {std::pair(&before, &after), std::pair(&after, &before)}) {
    for (const auto& [name, value] : *one) {
      const auto found = other->find(name);
      if (found == other->end() || !(found->second == value)) changed.insert(name);
    }
  }
  return G::text::Join(std::vector(changed.begin(), changed.end()), " ");
}

}  // namespace

void Ledger::Note(const Role& role, const G::GamePacket& request, const std::string& name,
                  const std::function<void()>& deal) {
  const std::string bytes =
      request.command ? request.command->ToArray() : std::string(msg::Encoder().Encode(request.data));
  const Belongings before = Read(role);
  deal();
  const std::string changes = Changes(before, Read(role));
  // A request without effect never gets into done, since && stops before the insert.
  if (!changes.empty() && !done.insert(name + bytes).second) twice.push_back(name + " (" + changes + ")");
}

std::string Ledger::TakeTwice() {
  done.clear();
  const auto lines = std::exchange(twice, {});
  return lines.empty() ? "ok" : G::text::Join(lines, ", ");
}
