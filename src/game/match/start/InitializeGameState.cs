using System.Collections;
using vantrel.match.combat;
using vantrel.match.effects;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match.commands;

namespace vantrel.match.start;

/// <summary>The board takes over a game as the server describes it: the first time, or after the player has missed something.</summary>
[method: MessageCommandConstructor]
public sealed class InitializeGameState(VantrelSerializedGameState message) : Command
{
    public override string ToString() => $"InitializeGameState for GameID {message.GameID}";

    protected override IEnumerator execute()
    {
        var current = Finder.FindOrThrow<CurrentMatch>();

        foreach (var step in current.GameInitialized(message))
        {
            yield return step;
        }

        if (current.AnimationEntities is null)
        {
            yield break;
        }

        // The playmat comes only now that there is something to be seen on it.
        AnimationMatchData? match;

        while (!Finder.TryFind(out match) || !match.Initialized)
        {
            yield return null;
        }

        if (Finder.TryFind(out DeathPredictor? deaths))
        {
            deaths.ReconcileAll();
        }

        match.AttackEffects.InitializeFrom(message);
        match.StackEffects.InitializeFrom(message);

        if (Finder.TryFind(out StackEffectManager? manager))
        {
            manager.RemoveAll();
            yield return new ExecuteParallel(match.StackEffects.Stack.Values.Select(entry => manager.PushEffect(entry).AsCommand()));
        }
    }
}
