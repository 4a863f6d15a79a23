/*
 * Reads a tier's condition from JSON in which the form of the requirements depends on the
 * attribute before them. The analyzer takes the attribute's number from the first property, looks
 * up the type of its values and picks the validator class to match. It goes by position and
 * compares no property names.
 */
using System.Text.Json;
using vrk.core.attributes;
using vrk.core.time;

namespace vantrel.looks.tiers;

/// <summary>What an account has to have for a tier.</summary>
public sealed class TierAccountAttributePredicate
{
    /// <summary>The key of an attribute.</summary>
    [JsonName("name")]
    public int AttributeName { get; set; }

    /// <summary>Null if this game can't judge such attributes.</summary>
    [JsonName("valueRequirements")]
    public TieredPredicateValidator? ValueRequirements { get; set; }
}

/// <summary>The requirements look as the attribute's values want it, so the attribute has to come first.</summary>
public sealed class TierAccountAttributePredicateAnalyzer() : VrkTypeAnalyzer(typeof(TierAccountAttributePredicate))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;
        // The reader is a struct, so this copy can run ahead; when the start doesn't fit, false is
        // returned with the caller's reader unmoved.
        var ahead = tokens;

        if (ahead.TokenType != JsonTokenType.StartObject || !ahead.Read() || ahead.TokenType != JsonTokenType.PropertyName
            || !ahead.Read() || ahead.TokenType != JsonTokenType.Number || !ahead.TryGetInt32(out var attribute))
        {
            return false;
        }

        tokens = ahead;
        var predicate = new TierAccountAttributePredicate { AttributeName = attribute };

        if (!tokens.Read() || tokens.TokenType != JsonTokenType.PropertyName || !tokens.Read())
        {
            throw new VrkModelAnalysisException(targetType);
        }

        var values = AttributeDefinitions.Definitions[attribute]?.ValueType;

        if (values == typeof(Dictionary<int, int>))
        {
            predicate.ValueRequirements = VrkModelAnalyzer.ConsumeValue<IntDictionaryTieredPredicate>(ref tokens);
        }
        else if (values == typeof(ZarnTime?))
        {
            predicate.ValueRequirements = VrkModelAnalyzer.ConsumeValue<ZarnTimeTieredPredicate>(ref tokens);
        }
        else
        {
            // Steps over a whole object or array, so that the check below still meets the end of
            // the predicate. The tier stays, but only owning it unlocks it.
            tokens.Skip();
        }

        // A third property ends up here too and makes the reading fail.
        if (!tokens.Read() || tokens.TokenType != JsonTokenType.EndObject)
        {
            throw new VrkModelAnalysisException(targetType);
        }

        result = predicate;
        return true;
    }
}
