/*
 * Shares one composition of round, mode and two texts through a SubscriptionProvider. The buttons
 * change those same objects in place and tell rewrites the texts, so Data is set only once.
 */
using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.data;
using vantrel.runs;

namespace vantrel.scenes;

/// <summary>An opponent and a mode that change at the push of a button, for all that follows them.</summary>
public sealed class RunsDemo : Component
{
    private static readonly GameModes[] modes = [GameModes.Gauntlet, GameModes.Forge, GameModes.Draft];

    private readonly RoundData round = new();
    private readonly GameModeData mode = new(modes[0]);
    private readonly BasicName state = new("");
    private readonly BasicDescription played = new("");

    [Authored]
    private SubscriptionProvider run = null!;

    public void NextState()
    {
        // The remainder leads from the last status back to 0, which needs values that run from 0
        // without gaps.
        round.RoundState = (OpponentStatus)(((int)round.RoundState + 1) % Enum.GetValues<OpponentStatus>().Length);
        tell();
    }

    public void NextMode()
    {
        // From Draft, at 2, (2 + 1) % 3 leads back to Gauntlet.
        mode.Mode = modes[(Array.IndexOf(modes, mode.Mode) + 1) % modes.Length];
        tell();
    }

    protected override void OnCreated()
    {
        tell();
        run.Data = new DataComposition(round, mode, state, played);
    }

    private void tell()
    {
        state.SetName($"{round.RoundState}");
        played.SetDescription($"{mode.Mode}");
    }
}
