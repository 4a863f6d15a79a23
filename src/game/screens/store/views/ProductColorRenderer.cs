/*
 * Switches each sign on or off by whether the model's ColorList has its colour. The local function
 * set does this for one sign at a time and reads the list from colors, which is assigned before
 * the first call.
 */
using vantrel.cards;

namespace vantrel.store.views;

/// <summary>Shows the signs of the colours that a product has.</summary>
public sealed class ProductColorRenderer : VersionedSubscriber<ProductData>
{
    [Authored]
    private SceneObject? Fire;

    [Authored]
    private SceneObject? Storm;

    [Authored]
    private SceneObject? Nature;

    [Authored]
    private SceneObject? Shadow;

    [Authored]
    private SceneObject? Light;

    protected override void dirtyUpdate()
    {
        var colors = Model!.ColorList;
        set(Fire, Colors.Fire);
        set(Storm, Colors.Primal);
        set(Nature, Colors.Time);
        set(Shadow, Colors.Shadow);
        set(Light, Colors.Justice);

        void set(SceneObject? sign, Colors color)
        {
            // Signs may be left unset in a layout; those are skipped.
            if (sign.Exists())
            {
                sign.SetActive(colors.Contains(color));
            }
        }
    }
}
