using vrk.engine.ui;

namespace vrk.engine.drawing;

/// <summary>The enabled parts of one scene object that matter for drawing, so that a walk over a tree need not look for them.</summary>
internal sealed class Look
{
    public readonly List<Visual> Visuals = [];

    /// <summary>Also while it is switched off.</summary>
    public Canvas? Canvas { get; set; }

    /// <summary>Whether the object and all below it are out of sight and reach, since its canvas is switched off.</summary>
    public bool IsHidden => Canvas.Exists() && !Canvas.Enabled;

    public Still? Still { get; private set; }

    public Group? Group { get; private set; }

    public Clip? Clip { get; private set; }

    public bool IsOnTop { get; private set; }

    public bool IsFrontOnly { get; private set; }

    /// <summary>How many controls are on the object, whose whole rectangle pointers meet.</summary>
    public int Controls { get; private set; }

    public void Switch(Component part, bool on)
    {
        switch (part)
        {
            case Still still:
                Still = on ? still : null;
                break;
            case Visual visual when on:
                insert(visual);
                break;
            case Visual visual:
                Visuals.Remove(visual);
                break;
            case Group group:
                Group = on ? group : null;
                break;
            case Clip clip:
                Clip = on ? clip : null;
                break;
            case OnTop:
                IsOnTop = on;
                break;
            case FrontOnly:
                IsFrontOnly = on;
                break;
            case IControl:
                Controls += on ? 1 : -1;
                break;
        }
    }

    /// <summary>Keeps component order, whatever the order of enabling.</summary>
    private void insert(Visual visual)
    {
        var components = visual.Object.Components;
        var at = Visuals.Count;

        while (at > 0 && components.IndexOf(Visuals[at - 1]) > components.IndexOf(visual))
        {
            at--;
        }

        Visuals.Insert(at, visual);
    }
}
