#pragma once

// Numbers in one text, as some messages want them.
std::string Listed(const auto& numbers, std::string_view separator = ",") {
  std::string list;
  for (const int number : numbers) list.append(list.empty() ? "" : separator).append(std::to_string(number));
  return list;
}
