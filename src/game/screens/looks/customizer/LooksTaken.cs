using vantrel.notices;

namespace vantrel.looks.customizer;

/// <summary>Says that the player's table is as they want it.</summary>
public sealed class LooksTaken : Component
{
    public void Tell() => Toaster.Tell("looks.taken");
}
