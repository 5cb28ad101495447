/*
 * Turns the XML of one UI file into a tree of nodes. Read parses the text and starts Build at the
 * root; Build creates an element, sets its attributes, makes its controls and calls itself for the
 * children. Faults are gathered along the way, so that one pass reports as many as it can, and
 * Read throws them together at the end. The root, keys and faults belong to a single file, so each
 * file needs a new reader.
 */
using System.Xml;
using System.Xml.Linq;

namespace Zanpari.Engine;

/// <summary>Makes the pattern of one UI file.</summary>
internal sealed class UIFileReader(string file)
{
    private readonly List<string> _faults = [];
    private readonly HashSet<string> _keys = [];
    private Node? _root;
    private IReferences? _references;

    public Node Read(string text)
    {
        try
        {
            Build(XDocument.Parse(text, LoadOptions.SetLineInfo).Root!, Stage.Patterns, null);
            _references?.Complete();
        }
        catch (XmlException error)
        {
            _faults.Add($"{file}.xml:{error.LineNumber}: {error.Message}");
        }
        if (_faults.Count == 0) return _root!;
        // A tree with faults may be half built, so it is destroyed before the exception leaves and
        // never becomes a pattern.
        _root?.DestroyNow();
        throw new UIFileException(_faults);
    }

    private void Build(XElement xml, Node parent, Element? outer)
    {
        var name = xml.Name.LocalName;
        try
        {
            var kind = ElementKind.Find(name);
            var pattern = kind == null ? UIFiles.Find(name) : null;
            if (kind == null && pattern == null)
            {
                Fault(xml, $"there is no element '{name}', but {Names.Like(name, ElementKind.Names)}; './play --elements' lists all");
                return;
            }
            kind ??= ElementKind.File;
            var element = kind.Create();
            element.Outer = outer;
            element.IsEmpty = !xml.HasElements;
            foreach (var attribute in xml.Attributes()) Set(element, name, kind, attribute);

            // An ability works on the node of the element around it, so that node is neither named
            // nor placed a second time.
            var isAbility = element is AbilityElement && outer != null;
            var node = element.Node = isAbility ? outer!.Node : pattern?.Copy(parent) ?? new Node("", parent);
            if (!isAbility) node.Name = _root == null ? file : element.Ref ?? name;
            _root ??= node;
            var control = element.Build(node);
            if (!isAbility) element.Place(node);
            // Looked up after Build, which may have put the component there, and before the next
            // line, so that the root's own key is registered too.
            if (_root == node) _references = node.Get<IReferences>();
            if (element.Ref != null) _references?.Add(element.Ref, control);
            foreach (var child in xml.Elements()) Build(child, element.Inside(node), element);
            element.Complete(node);
        }
        catch (UIFileException inner)
        {
            _faults.AddRange(inner.Faults);
        }
        catch (Exception error)
        {
            // The children of this element are skipped, but the caller goes on with the next
            // sibling.
            Fault(xml, $"{name}: {error.Message}");
        }
    }

    private void Set(Element element, string elementName, ElementKind kind, XAttribute attribute)
    {
        var (name, value) = (attribute.Name.LocalName, attribute.Value);
        if (kind.Attribute(name) is not { } property)
        {
            Fault(attribute, $"{elementName} has no attribute '{name}', but {string.Join(", ", kind.Attributes)}");
            return;
        }
        if (property.Name == nameof(Element.Ref) && !_keys.Add(value))
        {
            Fault(attribute, $"the key '{value}' is there twice");
            return;
        }
        try
        {
            property.SetValue(element, Words.Read(value, property.PropertyType));
        }
        catch (FormatException expected)
        {
            // The exception's message completes the sentence: width="wide" should be a number. The
            // property keeps its default.
            Fault(attribute, $"{name}=\"{value}\" should be {expected.Message}");
        }
    }

    private void Fault(IXmlLineInfo place, string fault) => _faults.Add($"{file}.xml:{place.LineNumber}: {fault}");
}
