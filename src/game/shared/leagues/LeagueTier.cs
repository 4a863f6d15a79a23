namespace vantrel.leagues;

/// <summary>One step of a ladder.</summary>
/// <param name="League">The league that it belongs to.</param>
/// <param name="Tier">Which step of the league, 1 for the highest; 0 where a league has only one.</param>
/// <param name="Score">From how many points on the player is there.</param>
/// <param name="Name">The server's.</param>
public sealed record LeagueTier(League League, int Tier, int Score, string Name)
{
    /// <summary>Of whoever has no rank yet.</summary>
    public static readonly LeagueTier Default = new(League.InPlacement, 0, 0, nameof(League.InPlacement));

    /// <summary>As players read it, such as "Silver II".</summary>
    public string DisplayName => League switch
    {
        League.InPlacement or League.Unranked => L.LT("league.Unranked"),
        _ when Tier is 0 || League == League.Master => L.LT($"league.{League}"),
        _ => $"{L.LT($"league.{League}")} {new string('I', Tier)}",
    };

    /// <summary>Null if the server names a step that this client doesn't know.</summary>
    public static LeagueTier? Parse(string name, int score)
    {
        if (name is "Normal" or nameof(League.InPlacement))
        {
            return new LeagueTier(League.InPlacement, 0, score, name);
        }

        if (name is "Master" or "Master0")
        {
            return new LeagueTier(League.Master, 1, score, name);
        }

        var step = name is [.., >= '1' and <= '3' and var digit] ? digit - '0' : 0;
        return Enum.TryParse<League>(step > 0 ? name[..^1] : name, out var league) && league is >= League.Bronze and <= League.Diamond
            ? new LeagueTier(league, step, score, name)
            : null;
    }
}
