#pragma once

#include <cstdint>
#include <vector>

// A martial-art book, as far as it matters to a test: GiveBook({.id = 7, .item = TestBook::kInner, .stars = 2}).
struct TestBook {
  static constexpr int kOuter = 281001, kOuter2 = 281002, kOuter3 = 281003;  // of school 1
  static constexpr int kForeign = 281101;                                    // an outer art of school 4
  static constexpr int kInner = 282001, kInner2 = 282002;

  std::int64_t id = 1;
  int item = kOuter;
  int study = 0, stars = 0;
};

// All as the server sends them, in a `GameTest`.
void GiveBooks(const std::vector<TestBook>& books);  // in place of all
void GiveBook(const TestBook& book);
void GrowBook(const TestBook& book);  // to these levels
void TakeBook(std::int64_t id);
