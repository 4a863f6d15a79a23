using vantrel.match.sound;
using vrk.core.match;
using vrk.core.ui.prompts;

namespace vantrel.match.tips;

/// <summary>Fills the template of a <see cref="MozTipPrompt"/>. With that the player has read it.</summary>
public sealed class MozTipPromptBehaviour : PromptBehaviour<MozTipPrompt>
{
    [Authored]
    private SubscriptionProvider card = null!;

    /// <summary>The panel beside it.</summary>
    [Authored]
    private SubscriptionProvider dykHanger = null!;

    protected override void initialize()
    {
        card.Data = Prompt!.PromptData;
        var tips = Finder.FindOrThrow<MozHangerTipProvider>();

        if (tips.GetTip(Prompt.PromptData.GetOne<EntityComponent>()) is { } tip)
        {
            var words = tip.Composition!.Clone();
            words.Add(new BasicAudioComponent(tip.VO ?? ""));
            dykHanger.Data = words;
            tips.MarkTipSeen(tip);
        }
    }
}
