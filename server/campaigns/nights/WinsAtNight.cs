using vantrel.server.conversations;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.campaigns.nights;

/// <summary>Whoever wins at night gets the prize once, and comes to the next one.</summary>
internal sealed class WinsAtNight : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played.HasWon && played.Game.For.Options.GetValueOrDefault("ChapterBattleNodeID") is { } id && Guid.TryParse(id, out var night)
            && played.Server.Content.Get<Chapters>().Find(night) is var (_, won) && !Nights.HasWon(played.Account, won))
        {
            var completed = Nights.Pass(played.Account, won);
            played.Server.Registry.Of(played.Account)?.SendOnceStored(new AccountPropertiesUpdated(played.Account.ID, [completed]));
            told.Add(won.Prize);

            // They may be called away from the board before they ask.
            played.Afterwards.Add(() => played.Server.Registry.Of(played.Account)?.SendOnceStored(Nights.TellOf(played.Account, played.Server)));
        }
    }
}
