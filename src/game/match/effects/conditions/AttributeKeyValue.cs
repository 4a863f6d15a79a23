using System.Globalization;
using System.Runtime.CompilerServices;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>An attribute and the value that it has to have, as text.</summary>
public sealed class AttributeKeyValue
{
    /// <summary>Values are written as text to be compared: once, and not in every frame.</summary>
    private readonly ConditionalWeakTable<BaseAttribute, Answer> answers = [];

    [Authored]
    private int attributeID;

    /// <summary>Of a text that is translated its key.</summary>
    [Authored]
    private string valueAsString = "";

    /// <summary>Whether any other value will do, and none too.</summary>
    [Authored]
    private bool not;

    public bool Matches(EntityComponent entity)
    {
        var attribute = entity.GetAttribute(attributeID);
        var answer = answers.GetOrCreateValue(attribute);

        if (answer.Version != attribute.Version)
        {
            (answer.Version, answer.Matches) = (attribute.Version, matches(attribute.ObjectValue));
        }

        return answer.Matches;
    }

    private bool matches(object? value) => value switch
    {
        null => not,
        AbilityID[] abilities => Array.Exists(abilities, ability => isMeant(ability.ToString()) != not),
        LocalizableText text => isMeant(text.ID) != not,
        _ => isMeant(Convert.ToString(value, CultureInfo.InvariantCulture)) != not,
    };

    private bool isMeant(string? text) => text == valueAsString;

    private sealed class Answer
    {
        public ulong? Version { get; set; }

        public bool Matches { get; set; }
    }
}
