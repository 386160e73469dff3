#pragma once

namespace engine {

// A node of an XML document: an element, a text or a comment.
struct Xml {
  enum class Kind { Element, Text, Comment };
  struct Attribute {
    std::string name, value;
  };

  Kind kind = Kind::Element;
  std::string name;  // of an element
  std::string text;  // of a text or comment
  std::vector<Attribute> attributes;
  std::vector<Xml> children;

  // The document's root element. Raises Format with source, line and column; document type definitions are refused,
  // and so are documents nested deeper than 200 levels.
  static Xml Parse(std::string_view text, std::string_view source = "XML");
  // With the declaration (version 1.0, UTF-8), indented.
  std::string Write() const;

  // Empty when missing.
  const std::string& Get(std::string_view attribute) const;
  void Set(std::string_view attribute, std::string value);
  // The first child element of the name, or null.
  const Xml* Find(std::string_view element) const;
};

}  // namespace engine
