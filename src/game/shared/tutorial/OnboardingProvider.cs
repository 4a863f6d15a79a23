using vrk.core.settings.cloudPrefs;

namespace vantrel.tutorial;

/// <summary>Knows how far the player has been shown around.</summary>
public abstract class OnboardingProvider : Component, ICloudPrefData
{
    public abstract bool CloudDataIsDirty { get; set; }

    public string CloudDataName => "Onboarding";

    public abstract string SerializeCloudData();

    public abstract void DeserializeCloudData(string text);

    public abstract void InitializeCloudDataFromLegacyData();
}
