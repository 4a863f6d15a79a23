using System.Collections;
using vantrel.preferences;
using vrk.core.application;
using vrk.core.json;
using vrk.core.networking;

namespace vantrel.startup;

/// <summary>
/// Knows what the content host says about this version of the game, also to players who aren't signed in yet: which features are on,
/// and what else can be changed without a new build. Until it has answered, and if it doesn't, everything is as usual.
/// </summary>
public sealed class ClientConfigProvider : Component
{
    private const string file = "config/client.cfg";

    private VantrelClientConfig clientConfig = new();

    /// <summary>Whether the host has answered, or won't.</summary>
    public bool Initialized { get; private set; }

    public bool CohortExists(string cohortName) => clientConfig.CohortTypes?.ContainsKey(cohortName) == true;

    /// <summary>Puts players into one of two groups.</summary>
    /// <param name="cohortName">What is tried out.</param>
    /// <param name="preDeterminedValue">Below 100, and the same each time for the same player. Without it that is left to chance, each time anew.</param>
    public int GetCohortGroupFromType(string cohortName, int preDeterminedValue = -1) =>
        clientConfig.CohortTypes is { } types && types.TryGetValue(cohortName, out var threshold)
        && (preDeterminedValue >= 0 ? preDeterminedValue : Random.Shared.Next(100)) >= threshold ? 1 : 0;

    public bool GetClientConfigFeatureStatus(string featureName, bool defaultFeatureStatus = false) =>
        clientConfig.Switchboard?.GetValueOrDefault(featureName)?.GetValueOrDefault(VRKApplication.platform.ToString()) is { } word
            && bool.TryParse(word, out var isOn)
            ? isOn
            : defaultFeatureStatus;

    public bool TryGetClientConfigOption(string optionName, out string? optionValue)
    {
        optionValue = clientConfig.Options?.GetValueOrDefault(optionName);
        return optionValue is not null;
    }

    protected override void OnStarted() => StartTask(load());

    private IEnumerator load()
    {
        var address = $"{Prefs.Instance.AssetURL.Get().Get()}/{file}";
        var request = new HttpGetRequest(address);
        yield return request;

        if (request.Response is { Success: true, Text: { } text } && JSON.TryDeserialize(text, out VantrelClientConfig? config) && config is not null)
        {
            clientConfig = config;
        }
        else
        {
            Log.Warning($"Had a problem getting client config from {address}, error: {request.Response.ErrorMessage}");
        }

        Initialized = true;
    }
}
