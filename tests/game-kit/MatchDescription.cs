/*
 * Turns the introduced entities of a match into sorted lines of text, which
 * MatchDifferenceException.ThrowUnlessSame can compare. Of picks the entities, describe makes one
 * line of each from its name, place, owner and attributes, and write renders each value, calling
 * itself for what maps and lists hold. No state is kept between calls.
 */
using System.Collections;
using System.Text;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.ids;
using vrk.core.match;

namespace vantrel.testing;

/// <summary>
/// All that a client knows of a match, as text: the same for everybody who knows the same. Identifiers are others for each who comes, and
/// the order in a pile means nothing.
/// </summary>
public static class MatchDescription
{
    public static string[] Of(VantrelEntities known)
    {
        string[] lines = [.. known.All.Values.Where(static entity => entity.Introduced).Select(entity => describe(entity, known))];
        // ThrowUnlessSame compares position by position, so the order in which the entities are
        // stored must not show.
        Array.Sort(lines, StringComparer.Ordinal);
        return lines;
    }

    private static string describe(EntityComponent entity, VantrelEntities known)
    {
        var line = new StringBuilder($"{nameOf(entity)} in {nameOf(entity.Parent)} of {entity.OwningPlayerID}:");
        BaseAttribute[] attributes = [.. entity];
        Array.Sort(attributes, static (one, other) => one.Name.CompareTo(other.Name));

        foreach (var attribute in attributes)
        {
            if (attribute.ObjectValue is not null)
            {
                line.Append(' ').Append(attribute.Name).Append('=');
                write(line, attribute.ObjectValue, known);

                // An int of 5 with an original value of 3 and a mod value of 2 ends as "=5/3/2".
                if (attribute.ObjectValue is int)
                {
                    line.Append('/').Append(attribute.ObjectOriginalValue).Append('/').Append(attribute.ObjectModValue);
                }
            }
        }

        return line.ToString();
    }

    /// <summary>
    /// Null without an entity or a name, which leaves a gap in the line.
    /// </summary>
    private static string? nameOf(EntityComponent? entity) => entity?.GetAttribute(VantrelAttributes.Name).Value?.ID;

    private static void write(StringBuilder line, object? value, VantrelEntities known)
    {
        // The order of cases matters: strings and maps are IEnumerable too, and as a list "ab"
        // would become "a,b,".
        switch (value)
        {
            case LocalizableText text: line.Append(text.ID); break;
            case string text: line.Append(text); break;
            // An identifier unknown here stays as it is.
            case TypedID id: line.Append(known.Find(new EntityID((Guid)id)) is { } entity ? nameOf(entity) : id.ToString()); break;
            case IDictionary map:
                foreach (DictionaryEntry entry in map)
                {
                    write(line, entry.Key, known);
                    line.Append('>');
                    write(line, entry.Value, known);
                    line.Append(',');
                }

                break;
            case IEnumerable list:
                foreach (var item in list)
                {
                    write(line, item, known);
                    line.Append(',');
                }

                break;
            default: line.Append(value); break;
        }
    }
}
