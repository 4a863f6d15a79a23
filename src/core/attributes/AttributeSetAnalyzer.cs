using System.Text.Json;
using vrk.core.pooling;

namespace vrk.core.attributes;

/// <summary>Reads a set from an array of attributes, or from an object whose property names don't matter.</summary>
public abstract class AttributeSetAnalyzer(Type setType) : VrkTypeAnalyzer(setType)
{
    public sealed override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;

        if (tokens.TokenType is not (JsonTokenType.StartArray or JsonTokenType.StartObject))
        {
            return false;
        }

        var isArray = tokens.TokenType == JsonTokenType.StartArray;
        using var attributes = PooledList<BaseAttribute?>.Get();

        while (tokens.Read() && tokens.TokenType is not (JsonTokenType.EndArray or JsonTokenType.EndObject))
        {
            if (!isArray)
            {
                tokens.Read();
            }
            else if (tokens.TokenType != JsonTokenType.StartObject)
            {
                throw new VrkModelAnalysisException(targetType, $"{targetType.Name}, expected either ObjectBegin or ArrayEnd");
            }

            attributes.Add(VrkModelAnalyzer.ConsumeValue<BaseAttribute>(ref tokens));
        }

        result = make(attributes);
        return true;
    }

    protected abstract object make(List<BaseAttribute?> attributes);
}

/// <summary>Keeps the attributes as they were read, unknown ones too. A key that comes twice is an error.</summary>
public sealed class MutableAttributesAnalyzer() : AttributeSetAnalyzer(typeof(MutableAttributes))
{
    protected override object make(List<BaseAttribute?> attributes) => MutableAttributes.Adopt(attributes);
}

/// <summary>Drops unknown attributes. Of two with the same key the later one counts.</summary>
public sealed class ReadOnlyAttributesAnalyzer() : AttributeSetAnalyzer(typeof(ReadOnlyAttributes))
{
    protected override object make(List<BaseAttribute?> attributes) => new ReadOnlyAttributes(attributes, attributes.Count);
}
