using vrk.core.attributes;

namespace vrk.core.decks;

/// <summary>The deck's name as the player reads it: the one they gave it, or one that all languages have.</summary>
/// <param name="nameAttribute">The name in all languages.</param>
/// <param name="useDefaultName">Whether that is shown.</param>
public sealed class DeckNameData(Attribute<LocalizableText>? nameAttribute, Attribute<bool?>? useDefaultName) : NameLookup
{
    private DeckComponent? deck;

    public override ulong Version => base.Version + Versions.Of(nameAttribute) + Versions.Of(useDefaultName) + Versions.Of(deck);

    public override DataComponent Clone() => new DeckNameData(nameAttribute, useDefaultName);

    protected override void attaching(DataComposition composition) => deck = composition.GetOne<DeckComponent>();

    protected override string? name() =>
        useDefaultName?.Value == true && nameAttribute?.Value is { ID.Length: > 0 } text ? text.DisplayText : deck?.Name;
}
