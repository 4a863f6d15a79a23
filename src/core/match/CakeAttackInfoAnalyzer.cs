/*
 * Walks the tokens of one JSON object and fills a CakeAttackInfo by property name, in whatever
 * order they come. A property that is left out keeps its default, so an object with only an
 * entityID and a damageAmount of 3 has a DamageModification of 0 and both flags false.
 */
using System.Text.Json;
using vrk.core.match;

namespace vrk.core.match;

/// <summary>Reads attacks strictly: one without an entity, or with an unknown property, is an error.</summary>
public sealed class CakeAttackInfoAnalyzer() : VrkTypeAnalyzer(typeof(CakeAttackInfo))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;

        // Anything but an object is declined with false and a null result, not with an exception.
        if (tokens.TokenType != JsonTokenType.StartObject)
        {
            return false;
        }

        var attack = new CakeAttackInfo();

        // Ends on the object's closing token. This relies on ConsumeValue stopping at the last
        // token of each value, so that Read reaches the next name.
        while (tokens.Read() && tokens.TokenType == JsonTokenType.PropertyName)
        {
            var property = tokens.GetString();
            tokens.Read();

            switch (property)
            {
                case "entityID":
                    attack.EntityID = VrkModelAnalyzer.ConsumeValue<EntityID>(ref tokens);
                    break;
                case "damageAmount":
                    attack.DamageAmount = VrkModelAnalyzer.ConsumeValue<int>(ref tokens);
                    break;
                case "weaknessTriggered":
                    attack.WeaknessTriggered = VrkModelAnalyzer.ConsumeValue<bool>(ref tokens);
                    break;
                case "resistanceTrigger":
                    attack.ResistanceTrigger = VrkModelAnalyzer.ConsumeValue<bool>(ref tokens);
                    break;
                case "damageModification":
                    attack.DamageModification = VrkModelAnalyzer.ConsumeValue<int>(ref tokens);
                    break;
                default:
                    throw new InvalidOperationException($"CakeAttackInfo has no property {property}");
            }
        }

        // Checked only after the loop, since entityID may come last.
        result = attack.EntityID is null ? throw new InvalidOperationException("Failed to parse CakeAttackInfo") : attack;
        return true;
    }
}
