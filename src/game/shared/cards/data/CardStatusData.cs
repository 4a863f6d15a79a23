using System.Text;
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>The statuses that a card has at the moment, and the effects that are suppressed on it.</summary>
public sealed class CardStatusData(LiveAttribute<string[]> statuses, LiveAttribute<string[]> suppressEffects) : DataComponent, IVersionedModel
{
    public CardStatusData(ReadOnlyAttributes attributes)
        : this(new(attributes, VantrelAttributes.StatusList), new(attributes, VantrelAttributes.SuppressEffectList))
    {
    }

    /// <summary>For a card outside a match, which has none.</summary>
    public CardStatusData()
        : this(VantrelAttributes.StatusList.Factory(), VantrelAttributes.SuppressEffectList.Factory())
    {
    }

    public string[] CardStatuses => statuses.Value ?? [];

    public string[] SuppressEffects => suppressEffects.Value ?? [];

    public ulong Version => statuses.Version + suppressEffects.Version;

    /// <summary>Most keywords are active while they are among the statuses; revenge is until it has been taken.</summary>
    public bool IsKeywordActiveInStatus(string keyword) =>
        keyword == "Revenge" ? !CardStatuses.Contains("Revenged") : CardStatuses.Contains(keyword);

    public override DataComponent Clone() => new CardStatusData(statuses, suppressEffects);

    public override string ToString()
    {
        var text = new StringBuilder(GetType().Name).Append("\r\n");
        Array.ForEach(SuppressEffects, effect => text.Append("   Suppress Effect ").Append(effect).Append("\r\n"));
        Array.ForEach(CardStatuses, status => text.Append("   Status ").Append(status).Append("\r\n"));
        return text.ToString();
    }
}
