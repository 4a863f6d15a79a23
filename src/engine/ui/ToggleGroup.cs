namespace vrk.engine.ui;

/// <summary>
/// Keeps at most one of its toggles on. Toggles belong to it as long as they exist, also while they are hidden.
/// </summary>
public class ToggleGroup : Component
{
    private readonly List<Toggle> toggles = [];

    /// <summary>Whether the one that is on can be switched off.</summary>
    [Authored]
    public bool AllowsNone { get; set; }

    /// <summary>The toggle that is on; null if none is.</summary>
    public Toggle? Chosen => toggles.Find(static toggle => toggle.Exists() && toggle.IsOn);

    /// <summary>Takes a toggle in. If it is on, the one before goes off.</summary>
    public void Add(Toggle toggle)
    {
        toggles.RemoveAll(static other => !other.Exists());

        if (!toggles.Contains(toggle))
        {
            toggles.Add(toggle);

            if (toggle.IsOn)
            {
                TurnOthersOff(toggle, isQuiet: false);
            }
        }
    }

    public void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal bool Allows(Toggle toggle, bool on) => on || AllowsNone || !toggles.Contains(toggle);

    internal void TurnOthersOff(Toggle on, bool isQuiet)
    {
        // Listeners may add and remove toggles.
        for (var i = toggles.Count - 1; i >= 0; i--)
        {
            if (i < toggles.Count && toggles[i] != on && toggles[i].Exists() && toggles[i].IsOn)
            {
                toggles[i].GiveWay(isQuiet);
            }
        }
    }
}
