using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.animation;

namespace vantrel.match.sidedecking;

/// <summary>Lets whoever has lost the last game choose who begins the next one. The other player doesn't see it.</summary>
public sealed class GoFirstToggle : Component
{
    [Authored]
    private Animator toggleAnim = null!;

    [Authored]
    private string boolAnimName = "toggleOn";

    private Selection selection = null!;
    private bool goFirst;

    public void Toggle() => (selection.CurrentChoice as ISideboardChoice)?.ChooseTurnOrder(!goFirst);

    protected override void OnStarted() => Finder.FindOrThrow(out selection);

    protected override void OnFrame()
    {
        if (selection.CurrentChoice is ISideboardChoice choice)
        {
            goFirst = choice.GoingFirst;
            toggleAnim.SetBool(boolAnimName, goFirst);

            if (!choice.CanChooseOrder)
            {
                Object.SetActive(false);
            }
        }
    }
}
