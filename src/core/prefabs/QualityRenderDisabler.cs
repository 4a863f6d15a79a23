using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.prefabs;

/// <summary>Switches what its object shows, or else its control, on or off with the graphics quality that the player has chosen.</summary>
public sealed class QualityRenderDisabler : Component
{
    /// <summary>Other levels change nothing. Of several entries for one level the last one counts.</summary>
    [Authored]
    private ActiveQuality[] QualityToDisable = [];

    private Component? renderer;
    private int qualityLevel = -1;

    protected override void OnCreated()
    {
        renderer = GetComponent<Drawn>();
        renderer = renderer.Exists() ? renderer : GetComponent<Selectable>();

        if (renderer.Exists())
        {
            apply();
        }
        else
        {
            Log.Error($"{nameof(QualityRenderDisabler)} requires one of the following: {nameof(Drawn)}, {nameof(Selectable)}", this);
            Enabled = false;
        }
    }

    protected override void OnFrame() => apply();

    private void apply()
    {
        var level = Engine.Current.Drawing.QualityLevel;

        if (level == qualityLevel || !renderer.Exists())
        {
            return;
        }

        qualityLevel = level;

        foreach (var entry in QualityToDisable)
        {
            if (entry.Quality == level)
            {
                renderer.Enabled = entry.Active;
            }
        }
    }

    public sealed class ActiveQuality
    {
        [Authored]
        public int Quality;

        [Authored]
        public bool Active;
    }
}
