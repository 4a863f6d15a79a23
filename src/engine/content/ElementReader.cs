/*
 * Turns the bytes of an XML file into a tree of Element objects that keep their line numbers for
 * later faults. Read opens the reader under fixed settings and passes it to the private read,
 * which walks the nodes once with the still open elements on a stack, while readElement copies
 * names and attributes. Broken XML and too deep nesting both surface there as an XmlException,
 * which Read turns into one fault and a null result.
 */
using System.Xml;

namespace vrk.engine.content;

/// <summary>
/// Reads the XML of content files, which may come from a server too: without document types and external entities, and
/// within bounds.
/// </summary>
internal static class ElementReader
{
    private const int deepest = 100;
    private const int mostCharacters = 32 << 20;

    private static readonly XmlReaderSettings settings = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        MaxCharactersInDocument = mostCharacters,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
        IgnoreWhitespace = true,
    };

    /// <summary>The root element; null, and a fault, if the file is no sound XML.</summary>
    public static Element? Read(byte[] file, string name, Action<ContentFault> report)
    {
        using var reader = XmlReader.Create(new MemoryStream(file), settings);

        try
        {
            return read(reader);
        }
        catch (XmlException failure)
        {
            // The message ends with the place, which the fault gives already.
            var end = failure.Message.LastIndexOf(" Line ", StringComparison.Ordinal);
            report(new ContentFault(name, Math.Max(failure.LineNumber, 1), end < 0 ? failure.Message : failure.Message[..end]));
            return null;
        }
    }

    private static Element read(XmlReader reader)
    {
        var place = (IXmlLineInfo)reader;
        var open = new Stack<Element>();
        Element? root = null;

        while (reader.Read())
        {
            switch (reader.NodeType)
            {
                case XmlNodeType.Element:
                    // The stack holds the open ancestors, so level 100 still passes and level 101
                    // is refused, even if empty. FileReader recurses as deep as this tree.
                    if (open.Count == deepest)
                    {
                        throw new XmlException($"Elements are nested more than {deepest} deep.", null, place.LineNumber, place.LinePosition);
                    }

                    // Asked before readElement moves the reader to the attributes, where
                    // IsEmptyElement no longer speaks of the element. An empty element gets no
                    // EndElement node, so a pushed one would stay open.
                    var isEmpty = reader.IsEmptyElement;
                    var element = readElement(reader, place);
                    root ??= element;

                    if (open.TryPeek(out var parent))
                    {
                        parent.Children.Add(element);
                    }

                    if (!isEmpty)
                    {
                        open.Push(element);
                    }

                    break;

                case XmlNodeType.EndElement:
                    open.Pop();
                    break;

                case XmlNodeType.Text or XmlNodeType.CDATA:
                    // Pieces are trimmed and joined without a space: "x" before a child and "y"
                    // behind it give "xy".
                    open.Peek().Text += reader.Value.Trim();
                    break;
            }
        }

        // The reader throws on a document without a root, so there is one here.
        return root!;
    }

    private static Element readElement(XmlReader reader, IXmlLineInfo place)
    {
        var element = new Element(reader.Name, place.LineNumber);

        while (reader.MoveToNextAttribute())
        {
            element.Settings.Add(new Setting(reader.Name, reader.Value, place.LineNumber));
        }

        return element;
    }
}
