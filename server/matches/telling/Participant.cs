namespace vantrel.server.matches.telling;

/// <summary>Who plays, as both players see them.</summary>
/// <param name="NameID">Tells players of the same name apart. With "0000" the name is the key of a text.</param>
internal sealed record Participant(Guid AccountID, string Name, string NameID)
{
    /// <summary>Whether it isn't the computer.</summary>
    public bool IsPerson { get; init; } = true;

    public Portrait Avatar { get; init; }

    /// <summary>What players are told of them before the match, as the key of a text; none for nothing.</summary>
    public string? Words { get; init; }

    /// <summary>The deck that they have chosen; none where the match has brought one.</summary>
    public Guid? DeckID { get; init; }

    /// <summary>What they call their deck; none where the match has brought one.</summary>
    public string? DeckName { get; init; }

    /// <summary>On its box, if they have chosen one.</summary>
    public string? DeckPicture { get; init; }

    public Guid? CardBack { get; init; }

    public Guid? Totem { get; init; }

    public int TotemLevel { get; init; }

    public Guid? Board { get; init; }

    /// <summary>The texts of what they can say, by their places.</summary>
    public IReadOnlyDictionary<string, string> Emotes { get; init; } = new Dictionary<string, string>();

    /// <summary>When their account was made, in milliseconds since 1970; none for the computer.</summary>
    public long? Since { get; init; }

    /// <summary>Whether there is something to be had for beating them.</summary>
    public bool HasBounty { get; init; }

    /// <summary>Where they stand on the ladder for which the match counts; none if it counts for none, or they have no rank yet.</summary>
    public Rank? Rank { get; init; }

    /// <summary>Their clock, in matches that have any.</summary>
    public Guid? ClockID { get; init; }
}

/// <param name="Picture">Its name.</param>
internal readonly record struct Portrait(Guid ID, string Picture);

/// <param name="Ladder">Such as "Constructed".</param>
/// <param name="Step">Of the league, 1 for the highest; 0 if it has only one.</param>
internal readonly record struct Rank(string Ladder, string League, int Step);
