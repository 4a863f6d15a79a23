namespace vantrel.server.cards.rules;

/// <summary>The building blocks of all cards. A match needs to know no more than these, the triggers and the keywords.</summary>
internal abstract record Effect
{
    /// <summary>Whether a player has more to pay with afterwards.</summary>
    public bool GivesPower => this is Gain { Resource: Resource.PermanentPower } or GainInfluence;

    internal sealed record Damage(Amount Amount, Target To) : Effect;

    internal sealed record Draw(Amount Cards) : Effect;

    /// <summary>The first card of this kind from the top of the deck, which is shuffled then.</summary>
    internal sealed record DrawOnly(Selection Of) : Effect;

    /// <summary>Chosen by chance.</summary>
    internal sealed record EnemyDiscards(int Cards) : Effect;

    /// <summary>Puts the top cards of your deck into your void.</summary>
    internal sealed record Mill(int Cards) : Effect;

    /// <summary>Sends units, attachments or sites to the void.</summary>
    internal sealed record Kill(Target Target) : Effect;

    /// <summary>To its owner's hand, from play, the void or the market.</summary>
    internal sealed record Return(Target Target) : Effect;

    /// <summary>Into play, at no cost.</summary>
    internal sealed record PlayFromVoid(Target Target) : Effect;

    internal sealed record PlayTokens(int Count, CardNumber Token) : Effect;

    internal sealed record TurnInto(Target Target, CardNumber Token) : Effect;

    internal sealed record Silence(Target Target) : Effect;

    internal sealed record Stun(Target Target) : Effect;

    internal sealed record Ready(Target Target) : Effect;

    internal sealed record Fight(Target One, Target Other) : Effect;

    internal sealed record Give(Target Target, Gift Gift, bool ThisTurnOnly) : Effect;

    /// <summary>One of these, by chance, for good.</summary>
    internal sealed record GiveOneOf(Target Target, IReadOnlyList<Keyword> Keywords) : Effect;

    internal sealed record Gain(Resource Resource, Amount Amount) : Effect;

    /// <summary>Of a colour that the player chooses.</summary>
    internal sealed record GainInfluence : Effect;

    /// <summary>As long as the card is in play, these have the gift, those that come later included.</summary>
    internal sealed record Share(Selection With, Gift Gift) : Effect;

    internal sealed record SpellsDealMore(int More) : Effect;

    internal sealed record SpellsCostLess(int Less) : Effect;

    internal sealed record SpellsNeedNoInfluence : Effect;
}

internal sealed record Gift(int Strength, int Health, IReadOnlyList<Keyword> Keywords);

internal enum Resource
{
    Health,
    Armor,
    PermanentPower,
}
