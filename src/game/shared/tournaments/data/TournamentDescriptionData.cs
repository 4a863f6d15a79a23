using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.data;

/// <summary>What players read and see of a tournament and its rounds.</summary>
public sealed class TournamentDescriptionData : DataComponent
{
    private readonly Dictionary<int, TournamentDescriptionInfo> roundsByNumber = [];
    private readonly Dictionary<TournamentRoundID, TournamentDescriptionInfo> roundsByID = [];

    public TournamentDescriptionData(TournamentV2Definition tournament)
    {
        var texts = tournament.DescriptionData;
        Main = new TournamentDescriptionInfo
        {
            Title = texts?.Title,
            Description = texts?.Description,
            ShortDescription = texts?.ShortDescription,
            Details = [.. texts?.Details ?? [], .. sharedRulesOf(tournament)],
            KeyArtID = texts?.Image,
            BackgroundArtID = texts?.Background,
            RewardHighlightID = $"{tournament.Name.Replace(' ', '_')}_EventRewardHighlight",
            URL = texts?.URL,
        };

        foreach (var round in tournament.RoundData)
        {
            var own = round.DescriptionData;
            roundsByNumber[round.RoundNumber] = roundsByID[round.RoundID!] = new TournamentDescriptionInfo
            {
                Title = own?.Title ?? Main.Title,
                Description = own?.Description ?? Main.Description,
                ShortDescription = own?.ShortDescription ?? Main.ShortDescription,
                Details = own?.Details ?? Main.Details,
                KeyArtID = own?.Image ?? Main.KeyArtID,
                BackgroundArtID = own?.Background ?? Main.BackgroundArtID,
                URL = own?.URL ?? Main.URL,
            };
        }
    }

    public TournamentDescriptionInfo Main { get; }

    /// <summary>That of the whole tournament if there is no such round.</summary>
    public TournamentDescriptionInfo GetRound(int roundNumber) => roundsByNumber.GetValueOrDefault(roundNumber, Main);

    /// <inheritdoc cref="GetRound(int)"/>
    public TournamentDescriptionInfo GetRound(TournamentRoundID? roundID) => roundID is null ? Main : roundsByID.GetValueOrDefault(roundID, Main);

    /// <summary>What costs players something in all tournaments of a kind, so that none has to say it by itself.</summary>
    private static IEnumerable<LocalizableText> sharedRulesOf(TournamentV2Definition tournament)
    {
        if (Array.Exists(tournament.RoundData, static round => round.LendsCards))
        {
            yield return new LocalizableText("runs.lent");
        }

        // Those who have to qualify first play without that, and see it on the board later.
        if (tournament.RoundData is [{ IsSynchronous: true }, ..])
        {
            yield return new LocalizableText("tournaments.longest");
        }
    }
}
