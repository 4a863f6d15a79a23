using vantrel.match.messages;
using vantrel.match.state;
using vantrel.preferences;
using vrk.core.settings.prefs;
using vrk.engine.animation;

namespace vantrel.match.totems;

/// <summary>A place that, once poked, stays as it is for the rest of the game, also when the player has to come back to it.</summary>
public sealed class TotemStateChange : TotemSpot
{
    /// <summary>The flag of the animator on its object.</summary>
    [Authored]
    private string trigger = "Tickle";

    protected override string spot => trigger;

    private StringPrefDefinition last =>
        player == Player.Player2 ? Prefs.Instance.LastPlayer2TotemStateTrigger : Prefs.Instance.LastPlayer1TotemStateTrigger;

    /// <param name="effect">Empty for its own.</param>
    public void SendTickleEffect(string effect)
    {
        effect = effect.Length > 0 ? effect : trigger;

        if (send(effect))
        {
            last.Set(effect);
        }
    }

    public override void Play() => GetComponent<Animator>()!.SetBool(trigger, true);

    protected override void OnStarted()
    {
        base.OnStarted();

        if (session.Exists())
        {
            session.AddListener<VantrelGameCompleted>(forget);
        }

        if (last.Get().Get() == trigger)
        {
            GetComponent<Animator>()!.SetBool(trigger, true);
        }
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();

        if (session.Exists())
        {
            session.RemoveListener<VantrelGameCompleted>(forget);
        }
    }

    protected override void receive()
    {
        Play();
        last.Set(trigger);
    }

    private void forget(VantrelGameCompleted message) => last.Set("");
}
