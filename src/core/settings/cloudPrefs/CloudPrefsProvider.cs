using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using vrk.core.account;
using vrk.core.application;
using vrk.core.attributes;
using vrk.core.errors;
using vrk.core.fileio;
using vrk.core.settings.prefs;

namespace vrk.core.settings.cloudPrefs;

/// <summary>
/// Keeps what the client wants to remember with the player's account: one text on the game server, made of named pieces, and a
/// copy on this device. The text is replaced whole, but what no piece here can read is handed on as it is: another version of
/// the game may need it.
/// </summary>
public class CloudPrefsProvider : Component
{
    private readonly OrderedDictionary<string, ICloudPrefData> registeredCloudPrefData = [];

    /// <summary>The parts of the last text that no piece has read.</summary>
    private readonly OrderedDictionary<string, object?> unread = [];

    /// <summary>The last text made no sense at all. It is still somebody's data, so nothing may replace it.</summary>
    private bool isUnreadable;

    private string cloudPrefPath = "";
    private AccountProvider accountProvider = null!;

    /// <summary>Whether the pieces hold what the server has, if it has anything. Until then nothing should be sent.</summary>
    public bool CloudPrefsReceived { get; private set; }

    /// <summary>The version of the text whose copy is on this device.</summary>
    protected IntPrefDefinition CachedStorageVersion { get; } = IntPrefDefinition.UserPref("cachedStorageVersion", 0);

    public void RegisterCloudData(ICloudPrefData data)
    {
        if (!registeredCloudPrefData.TryAdd(data.CloudDataName, data))
        {
            throw new InvalidOperationException($"Attempted to add multiple cloud data components with the same key {data.CloudDataName}.");
        }
    }

    /// <summary>Chooses the folder for the copies.</summary>
    public void SetCloudPath(string newPath)
    {
        ArgumentNullException.ThrowIfNull(newPath);
        cloudPrefPath = newPath;
    }

    /// <summary>Fills the pieces for the account that is signed in, or is next to be.</summary>
    /// <param name="onError">Is told of each failed attempt.</param>
    /// <param name="maxAttempts">How often the server is asked.</param>
    public IEnumerator GetCloudPrefs(Action<ErrorInfo>? onError, int maxAttempts)
    {
        while (!accountProvider.Initialized)
        {
            yield return null;
        }

        var account = accountProvider.Account;
        var version = versionOf(account);
        unread.Clear();
        isUnreadable = false;

        if (version == 0)
        {
            yield return SetCloudPrefs(onError);
            CloudPrefsReceived = true;
            yield break;
        }

        CloudPrefsReceived = CachedStorageVersion == version && readCloudDataFromDisk(account);

        for (var attempt = 0; !CloudPrefsReceived; attempt++)
        {
            if (attempt >= maxAttempts)
            {
                Log.Error(string.Create(
                    CultureInfo.InvariantCulture, $"Failed to download the latest cloud storage data after {maxAttempts} attempts!"));
                yield break;
            }

            var download = new GetCloudPrefsFromServer();
            var outcome = download.WithExceptionHandling();
            yield return outcome;

            if (!isSignedIn(account))
            {
                yield break;
            }

            if (outcome.Status.Failed)
            {
                onError?.Invoke(outcome.Status);
            }
            else if (deserializeCloudData(download.Result))
            {
                CloudPrefsReceived = true;
                writeCloudDataToDisk(account, download.Result);
            }
            else
            {
                isUnreadable = true;
                Log.Error("The cloud storage data of the account cannot be read. It stays as it is.");
                yield break;
            }
        }
    }

    /// <summary>Sends the pieces, if any has changed. What fails is tried again with the next call.</summary>
    public IEnumerator SetCloudPrefs(Action<ErrorInfo>? onError)
    {
        while (!accountProvider.Initialized)
        {
            yield return null;
        }

        if (isUnreadable || !isCloudPrefDataDirty())
        {
            yield break;
        }

        var account = accountProvider.Account;
        var sent = new List<ICloudPrefData>();
        var isSent = false;

        try
        {
            var text = serializeCloudData(sent);
            var upload = new SendCloudPrefsToServer(text).WithExceptionHandling();
            yield return upload;
            isSent = upload.Status.Succeeded;

            if (!isSent)
            {
                onError?.Invoke(upload.Status);
            }
            else if (isSignedIn(account))
            {
                writeCloudDataToDisk(account, text);
            }
        }
        finally
        {
            if (!isSent)
            {
                sent.ForEach(static data => data.CloudDataIsDirty = true);
            }
        }
    }

    protected override void OnCreated() => cloudPrefPath = VRKApplication.persistentDataPath;

    protected override void OnStarted()
    {
        accountProvider = AccountProvider.Find();
        start();
    }

    /// <summary>Runs when the component starts.</summary>
    protected virtual void start()
    {
    }

    /// <summary>0 as long as the server has nothing.</summary>
    private static int versionOf(AccountComponent account) => account.GetAttribute(CoreAttributes.ClientStorageVersion).Value ?? 0;

    private static bool tryRead(string text, [NotNullWhen(true)] out Dictionary<string, object?>? members)
    {
        try
        {
            var isWellFormed = JSON.TryDeserialize(text, out members);
            members ??= isWellFormed ? [] : null;
            return members is not null;
        }
        catch (VrkModelAnalysisException)
        {
            members = null;
            return false;
        }
    }

    private bool isSignedIn(AccountComponent account) => accountProvider.Initialized && accountProvider.Account == account;

    private bool isCloudPrefDataDirty() =>
        registeredCloudPrefData.Values.Any(data => data.CloudDataIsDirty && !unread.ContainsKey(data.CloudDataName));

    /// <summary>Writes all pieces. Those that were changed count as sent, so that later changes are noticed.</summary>
    private string serializeCloudData(List<ICloudPrefData> sent)
    {
        var members = new OrderedDictionary<string, object?>();

        foreach (var (name, data) in registeredCloudPrefData)
        {
            if (unread.TryGetValue(name, out var kept))
            {
                members[name] = kept;
                continue;
            }

            members[name] = data.SerializeCloudData();

            if (data.CloudDataIsDirty)
            {
                data.CloudDataIsDirty = false;
                sent.Add(data);
            }
        }

        foreach (var (name, kept) in unread)
        {
            members[name] = kept;
        }

        return JSON.ToJSON(members);
    }

    /// <returns>Whether the text made sense. Single pieces may have failed all the same.</returns>
    private bool deserializeCloudData(string text)
    {
        if (!tryRead(text, out var members))
        {
            return false;
        }

        unread.Clear();

        foreach (var (name, member) in members)
        {
            if (!registeredCloudPrefData.TryGetValue(name, out var data) || member is not string own || !isDone(() => data.DeserializeCloudData(own)))
            {
                unread[name] = member;
            }
        }

        foreach (var (name, data) in registeredCloudPrefData)
        {
            if (!members.ContainsKey(name))
            {
                isDone(data.InitializeCloudDataFromLegacyData);
            }
        }

        return true;
    }

    /// <summary>A piece that fails must not keep the others from their data.</summary>
    private bool isDone(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
            return false;
        }
    }

    /// <returns>Whether every piece here could read its part. A damaged copy would otherwise take the place of what the server has.</returns>
    private bool readCloudDataFromDisk(AccountComponent account)
    {
        try
        {
            return deserializeCloudData(VRKFileIO.File.ReadAllText(getCloudPrefFilePath(account.AccountID)))
                && !unread.Keys.Any(registeredCloudPrefData.ContainsKey);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            return false;
        }
    }

    private void writeCloudDataToDisk(AccountComponent account, string text)
    {
        if (isDone(() => VRKFileIO.File.WriteAllText(getCloudPrefFilePath(account.AccountID), text)))
        {
            CachedStorageVersion.Set(versionOf(account));
        }
    }

    private string getCloudPrefFilePath(AccountID accountID) => $"{cloudPrefPath}/CloudPrefs_{accountID}.txt";
}
