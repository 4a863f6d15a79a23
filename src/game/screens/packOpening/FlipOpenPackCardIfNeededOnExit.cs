using System.Collections;
using vantrel.navigation;

namespace vantrel.packOpening;

/// <summary>Whoever leaves with the best card still face down sees it first.</summary>
public sealed class FlipOpenPackCardIfNeededOnExit : SceneChangeHandler
{
    [Authored]
    private BestCard best = null!;

    protected override IEnumerator handle(SceneChangeRequest request)
    {
        if (best.IsFaceDown)
        {
            best.Turn();

            while (best.Exists() && best.IsTurning)
            {
                yield return null;
            }

            yield return Pause.Seconds(0.6f);
        }
    }
}
