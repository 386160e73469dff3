/*
 * Turns text into a tree of Xml values and back, with pugixml doing the parsing and printing.
 * Parse loads a document, refuses a document type, and copies the nodes out through XmlTree::Read;
 * Write builds a new document from the tree and saves it. Parse failures leave as a Fault of kind
 * Format that names source, line and column.
 */
#include "engine/core/Xml.h"

#include <pugixml.hpp>
#include <sstream>

namespace engine {

struct XmlTree {
  static Xml Read(const pugi::xml_node& node, int depth) {
    // Bounds the recursion: the root has depth 0, so 199 is the deepest level accepted. This holds
    // for text and comments too.
    if (depth == 200) throw Fault(Fault::Kind::Format, "nested too deeply");
    Xml xml;
    if (node.type() != pugi::node_element) {
      // CDATA also becomes Text here, and is written back as ordinary escaped text.
      xml.kind = node.type() == pugi::node_comment ? Xml::Kind::Comment : Xml::Kind::Text;
      xml.text = node.value();
      return xml;
    }
    xml.name = node.name();
    for (const auto& attribute : node.attributes()) xml.attributes.push_back({attribute.name(), attribute.value()});
    for (const auto& child : node.children()) {
      // Processing instructions are left out, so they do not survive a read and a write.
      if (child.type() != pugi::node_pi) xml.children.push_back(Read(child, depth + 1));
    }
    return xml;
  }

  static void Write(const Xml& xml, pugi::xml_node parent) {
    if (xml.kind != Xml::Kind::Element) {
      parent.append_child(xml.kind == Xml::Kind::Comment ? pugi::node_comment : pugi::node_pcdata)
          .set_value(xml.text.c_str());
      return;
    }
    pugi::xml_node node = parent.append_child(xml.name.c_str());
    for (const auto& [name, value] : xml.attributes) node.append_attribute(name.c_str()).set_value(value.c_str());
    for (const Xml& child : xml.children) Write(child, node);
  }
};

Xml Xml::Parse(std::string_view text, std::string_view source) {
  const auto raise = [&](std::ptrdiff_t position, std::string_view what) {
    const std::string_view before = text.substr(0, static_cast<std::size_t>(std::max<std::ptrdiff_t>(position, 0)));
    const auto line = std::count(before.begin(), before.end(), '\n') + 1;
    const auto column = before.size() - (before.rfind('\n') + 1) + 1;
    throw Fault(Fault::Kind::Format, std::string(source) + ":" + std::to_string(line) + ":" + std::to_string(column) +
                                         ": " + std::string(what));
  };
  pugi::xml_document document;
  const auto result =
      document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_comments | pugi::parse_doctype);
  if (!result) raise(result.offset, result.description());
  for (const auto& node : document.children()) {
    if (node.type() == pugi::node_doctype) raise(0, "a document type definition is not allowed");
  }
  try {
    return XmlTree::Read(document.document_element(), 0);
  } catch (const Fault& fault) {
    // Read knows neither source nor place, so its fault is raised anew with the source and
    // position 1:1.
    raise(0, fault.what());
  }
  return {};
}

std::string Xml::Write() const {
  pugi::xml_document document;
  auto declaration = document.append_child(pugi::node_declaration);
  declaration.append_attribute("version") = "1.0";
  declaration.append_attribute("encoding") = "UTF-8";
  XmlTree::Write(*this, document);
  std::ostringstream out;
  document.save(out, "  ");
  return std::move(out).str();
}

const std::string& Xml::Get(std::string_view attribute) const {
  // Static, so that the reference returned for a missing attribute stays valid. A missing and an
  // empty attribute look the same to the caller.
  static const std::string empty;
  const auto found = std::ranges::find(attributes, attribute, &Attribute::name);
  return found == attributes.end() ? empty : found->value;
}

void Xml::Set(std::string_view attribute, std::string value) {
  const auto found = std::ranges::find(attributes, attribute, &Attribute::name);
  if (found == attributes.end()) {
    attributes.push_back({std::string(attribute), std::move(value)});
  } else {
    // Replaces the value in place, which keeps the order of the attributes.
    found->value = std::move(value);
  }
}

const Xml* Xml::Find(std::string_view element) const {
  // Looks at direct children only and gives the first match. The pointer leads into children, so
  // it must not be kept across changes to them.
  const auto found =
      std::ranges::find_if(children, [&](const Xml& x) { return x.kind == Kind::Element && x.name == element; });
  return found == children.end() ? nullptr : &*found;
}

}  // namespace engine
