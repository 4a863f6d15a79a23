using System.Collections;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.notices;

/// <summary>
/// Tells the player something that needs no answer. It fades in and out, and ends when it is gone. For a line of text
/// <see cref="Toaster.Tell"/> is enough.
/// </summary>
public sealed class ToastMessage(SubscriptionProvider prefab, DataComposition composition, Transform parent, float displaySeconds = 2) : Command
{
    private const float fadeSeconds = 0.3f;

    private float waited;
    private bool isLeaving;

    public ToastMessage(SubscriptionProvider prefab, string message, Transform parent, float displaySeconds = 2)
        : this(prefab, new DataComposition(new BasicName(message)), parent, displaySeconds)
    {
    }

    /// <summary>The player has to be told the same again.</summary>
    /// <returns>Whether it was still there, and now stays as long as a new one.</returns>
    public bool Prolong()
    {
        waited = 0;
        return !isLeaving;
    }

    protected override IEnumerator execute()
    {
        var toast = InstantiateUtil.Instantiate(prefab, parent, zeroTransform: false);

        try
        {
            toast.SetActive(true);
            toast.Data = composition;
            var group = toast.GetComponent<Group>();

            if (group.Exists())
            {
                yield return new FadeCanvasGroup(group, FadeTypes.TransparentToOpaque, fadeSeconds, Timespace.Game);
            }

            for (; waited < displaySeconds && toast.Exists(); waited += Time.Delta)
            {
                yield return null;
            }

            isLeaving = true;

            if (group.Exists())
            {
                yield return new FadeCanvasGroup(group, FadeTypes.OpaqueToTransparent, fadeSeconds, Timespace.Game);
            }
        }
        finally
        {
            Destruction.Destroy(toast.Exists() ? toast.Object : null);
        }
    }
}
