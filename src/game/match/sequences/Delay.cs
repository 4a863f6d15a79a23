using System.Collections;
using System.Globalization;
using vantrel.match.flow;
using vantrel.match.messages;
using vantrel.prefabs;
using vrk.core.match.commands;

namespace vantrel.match.sequences;

/// <summary>Nothing happens for a while. Whoever sees it once more needn't wait.</summary>
public sealed class Delay : Command, IObserveContext
{
    private const float timeForHand = 2.5f;

    private readonly float seconds;
    private bool isReplay;

    [MessageCommandConstructor]
    public Delay(AIDelayEffect message) => seconds = message.DelayMagnitude;

    [MessageCommandConstructor]
    public Delay(AnimationDelayEffect message) => seconds = message.Duration;

    [MessageCommandConstructor]
    public Delay(AnimationDelayEffectV2 message) => seconds = message.Duration;

    /// <summary>The player is asked nothing about a first hand that they have to keep, but they see it.</summary>
    [MessageCommandConstructor]
    public Delay(MulliganEffect message) => seconds = message.SkipMulligan ? timeForHand : 0;

    public void SetContext(PrefabContext context) => isReplay = context.Tags.Contains(ZuzizudaRules.Replay);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"Delay For: {seconds}");

    protected override IEnumerator execute()
    {
        if (!isReplay)
        {
            yield return Pause.Seconds(seconds);
        }
    }
}
