using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.match.state;
using vantrel.profile;
using vantrel.prompts;

namespace vantrel.match.start;

/// <summary>Tells the player before a match what is special about it: what a puzzle wants, or what an opponent can do. Most have nothing to say.</summary>
public sealed class ShowOpponentsWords : Command
{
    protected override IEnumerator execute()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();

        if (match is { Reconnecting: true } or { IsObserving: true }
            || AnimationMatchData.Find().Entities is not { Player2.Player: { } opponent } entities
            || opponent.TryGetOne<AvatarData>() is not { AvatarGameText.Length: > 0 } avatar)
        {
            yield break;
        }

        var isPuzzle = match.Mode == GameModes.Puzzle;
        var image = (isPuzzle ? entities.Playmat?.GetAttribute(VantrelAttributes.GameImage).Value : null) ?? avatar.AvatarImage;
        var data = new DataComposition(new BasicName(avatar.AvatarName), new BasicDescription(avatar.AvatarGameText), new BasicImage(image));
        var prompt = new DisplayVantrelPrompt(VantrelModalScope.Scene, isPuzzle ? new GameInfo(data) : new BossFightInfo(data));

        if (match.IsPVPGame)
        {
            // The other player goes on meanwhile.
            CommandUtil.Execute(prompt);
        }
        else
        {
            yield return prompt;
        }
    }
}
