using System.Collections;
using System.Globalization;
using vrk.core.account;
using vrk.core.settings.serverSettings.save;

namespace vrk.core.settings.serverSettings;

/// <summary>
/// Saves all changes that come up in a frame, or while the last ones are on their way, with one message. A change whose
/// account is gone fails; one that was made before anybody signed in waits for the first account.
/// </summary>
public sealed class ZarnServerSettingStorage : ServerSettingStorage
{
    private readonly VersionedMap<int, int> map = new();

    /// <summary>What is being saved, or waits for an account.</summary>
    private readonly List<SaveRequest> saves = [];

    private SessionProvider sessionProvider = null!;

    protected override void OnStarted()
    {
        sessionProvider = Finder.FindOrThrow<SessionProvider>();
        StartTask(processSaves());
    }

    protected override void OnDestroyed()
    {
        drainQueue(saves);
        complete(success: false);
    }

    private IEnumerator processSaves()
    {
        while (true)
        {
            var account = sessionProvider.Initialized ? GetAccountID() : null;
            drainQueue(saves);

            if (saves.Count > 0)
            {
                dropForeign(account);
            }

            if (account is not null && saves.Count > 0)
            {
                yield return save();
            }

            yield return null;
        }
    }

    private IEnumerator save()
    {
        var success = false;

        try
        {
            map.Clear();
            GetAll(map);
            var version = map.Version;

            foreach (var request in saves)
            {
                request.ApplyTo(map);
            }

            if (map.Version == version)
            {
                success = true;
                yield break;
            }

            var command = new SaveAccountSettings(AccountProvider.Find(), map);
            yield return command;
            success = command.Success;

            if (!success)
            {
                Log.Error("Could not save AccountSettings.");
            }
        }
        finally
        {
            complete(success);
        }
    }

    private void dropForeign(AccountID? account)
    {
        var dropped = 0;

        for (var i = saves.Count - 1; i >= 0; i--)
        {
            if (saves[i].AccountID is { } owner && owner != account)
            {
                saves[i].Complete(success: false);
                saves.RemoveAt(i);
                dropped++;
            }
        }

        if (dropped > 0)
        {
            Log.Warning(string.Create(CultureInfo.InvariantCulture, $"Dropping {dropped} unsaved changes to AccountSettings"));
        }
    }

    private void complete(bool success)
    {
        foreach (var request in saves)
        {
            request.Complete(success);
        }

        saves.Clear();
    }
}
