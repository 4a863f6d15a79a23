/*
 * Tests what a server keeps in its folders and what it makes of the files it finds there. Most
 * tests start a server to create the files, stop it, change something on disk and start another on
 * the same folder to see what it accepts. They cover accounts, tokens and the certificate
 * authority, as well as damaged files, copies put back, and data of other versions. Others let
 * several servers or database connections use the same files at once, or check who may read them.
 * Where files are changed by hand, the order of stopping, copying and starting matters, since a
 * running SQLite database keeps part of its data in a log beside the file.
 */
using System.Runtime.Versioning;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json.Nodes;
using vantrel.server.certificates;
using vantrel.server.storage;

namespace vantrel.server.tests.storage;

public sealed class DataFolderTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("server").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    [SupportedOSPlatform("linux")]
    public async Task AccountsTokensAndTheAuthority_OutliveTheServer()
    {
        // Declared outside the block, to be compared when the server they come from is gone.
        JsonNode token;
        byte[] authority;

        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            server.MakeAccount("ann", "secret", "new-player");
            token = await Web.Token(server, "ann", "secret");
            authority = server.Authority.RawData;
        }

        using var later = LocalServer.Start(new() { DataFolder = folder });
        Assert.Equal(authority, later.Authority.RawData);
        // The certificate that a server shows to others comes without its private key.
        Assert.False(later.Authority.HasPrivateKey);
        Assert.Equal((string)token["accountID"]!, (string)(await Web.Token(later, "ann", "secret"))["accountID"]!);

        using var client = await RawClient.Begin(later);
        await client.Send("StartAuthentication", new JsonObject { ["authType"] = "platform" });
        await client.Expect("RequestAuthToken");
        // The token was issued by the first server, so the second must accept it without having
        // made it.
        await client.Send("AuthenticateWithPlatformToken", new JsonObject { ["accountData"] = token });
        await client.Expect("AuthenticationSuccessful");

        // Checked while the server runs, so files that exist only during that time are included.
        Assert.All(Directory.GetFiles(folder), file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
        Assert.DoesNotContain("secret", File.ReadAllText(Path.Combine(folder, "server.db")));
    }

    /// <summary>Whoever finds a server's ports taken opens another one at once, while the first still makes its authority.</summary>
    [Fact]
    public void ServersThatBeginTogether_HaveOneAuthority()
    {
        var file = Path.Combine(folder, LocalServerSettings.AuthorityFile);
        var made = new byte[4][];
        // Each thread writes to its own place in the array, so no lock is needed. Whoever comes
        // too late to make the authority has to return the one that is in the file.
        Parallel.For(0, made.Length, i => made[i] = CertificateAuthority.In(file).Certificate.RawData);
        Assert.All(made, one => Assert.Equal(made[0], one));
    }

    [Fact]
    [SupportedOSPlatform("linux")]
    public void TheKeyOfDevelopers_LiesWhereOnlyTheirUserReadsIt()
    {
        string file;

        using (var server = LocalServer.Start(new() { DataFolder = folder, IsForDevelopers = true }))
        {
            // The path is noted while the server runs, because the file has to be gone with the
            // server, as the last check shows.
            file = server.ControlFile!;
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
            Assert.StartsWith($"header = \"Authorization: Bearer {server.ControlKey}\"\n", File.ReadAllText(file));
        }

        Assert.False(File.Exists(file));
    }

    /// <summary>Damaged files are kept, and new ones take their place. Somebody has to hear of it if players lose something.</summary>
    [Theory]
    [InlineData("server.db", true)]
    [InlineData(LocalServerSettings.AuthorityFile, false)]
    public void DamagedFiles_AreSetAside(string name, bool isPrecious)
    {
        // Started and stopped once, only to have sound files to damage.
        LocalServer.Start(new() { DataFolder = folder }).Dispose();
        var file = Path.Combine(folder, name);
        // The beginning stays as it was and the rest is replaced, so a look at the first bytes
        // alone would not reveal the damage.
        byte[] damaged = [.. File.ReadAllBytes(file).Take(100), .. "no longer what it was"u8];

        // The second round makes sure that a newly damaged file doesn't replace the one set aside
        // before: after it, two copies with these bytes must be there.
        for (var times = 1; times <= 2; times++)
        {
            File.WriteAllBytes(file, damaged);
            LocalServer.Start(new() { DataFolder = folder }).Dispose();
            Assert.Equal(times, Directory.GetFiles(folder, $"{name}.damaged*").Count(kept => File.ReadAllBytes(kept).AsSpan().SequenceEqual(damaged)));
        }

        using var later = LocalServer.Start(new() { DataFolder = folder });
        // This start finds sound files, yet it still names the latest damaged database. A damaged
        // authority isn't reported this way, since a new one costs players nothing that they had.
        Assert.Equal(isPrecious ? $"{file}.damaged2" : null, later.DamagedData);
        later.MakeAccount("ann", "secret", "new-player");
    }

    /// <summary>A killed server leaves what it has written last beside the file, and whoever puts a copy of that back may not know of it.</summary>
    [Fact]
    public void CopyThatWasPutBack_IsReadWithoutWhatNewerDataLeftBesideIt()
    {
        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            server.MakeAccount("ann", "secret", "new-player");
        }

        var (file, copy, log) = (Path.Combine(folder, "server.db"), Path.Combine(folder, "copy"), Path.Combine(folder, "log"));
        // Copied after the server has stopped, when ann's account is in the file itself and not in
        // a log beside it.
        File.Copy(file, copy);

        using (var newer = LocalServer.Start(new() { DataFolder = folder }))
        {
            Parallel.For(0, 20, number => newer.MakeAccount($"ben{number}", "secret", "returning-player"));
            // Moves everything so far from the log into the database file and empties the log.
            // What is written from here on, carl's account, is then in the log alone.
            newer.Accounts.Find("ben1")!.Database.Run("PRAGMA wal_checkpoint(TRUNCATE)");
            newer.MakeAccount("carl", "secret", "returning-player");
            // The log has to be copied while the server runs, because SQLite clears it away when
            // the last connection closes.
            File.Copy($"{file}-wal", log);
        }

        File.Move(copy, file, overwrite: true);
        // Now the old copy lies beside a log that belongs to newer data, as it would after a
        // server was killed.
        File.Move(log, $"{file}-wal");
        using var later = LocalServer.Start(new() { DataFolder = folder });
        // The old file must count as sound, with ann in it. If the log were applied to it, pages
        // of the newer data would get into the older file, and carl might appear.
        Assert.Null(later.DamagedData);
        Assert.NotNull(later.Accounts.Find("ann"));
        Assert.Null(later.Accounts.Find("carl"));
    }

    [Fact]
    public void DataOfANewerVersion_IsRefusedAndStaysAsItIs()
    {
        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            server.MakeAccount("ann", "secret", "new-player");
        }

        var file = Path.Combine(folder, "server.db");
        using var data = new Database(file);
        var version = data.Read("PRAGMA user_version", static row => row.Number(0))[0];
        // One more than the version this server writes, so the data looks as if a later one had
        // stored it.
        data.Run($"PRAGMA user_version = {version + 1}");
        Assert.Equal(file, Assert.Throws<NewerDataException>(() => LocalServer.Start(new() { DataFolder = folder })).File);

        // With the old number back, the same file must open and still have ann. That shows that
        // the refused start has changed nothing and set nothing aside.
        data.Run($"PRAGMA user_version = {version}");
        using var later = LocalServer.Start(new() { DataFolder = folder });
        Assert.NotNull(later.Accounts.Find("ann"));
    }

    /// <summary>Records change from version to version, and what was stored stays as it was written.</summary>
    [Fact]
    public async Task WhatOtherVersionsHaveStored_KeepsNobodyOut()
    {
        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            server.MakeAccount("ann", "secret", "weekend-league");
            using var client = await RawClient.SignIn(server, "ann");
            await look(client);
        }

        // Opened only after the server has stopped, to change its stored data directly.
        using (var data = new Database(Path.Combine(folder, "server.db")))
        {
            // Achievements are no record: what has been reached stands there by identifiers.
            data.Run("UPDATE notes SET value = json_set(value, '$.gone', 1) WHERE value LIKE '{%' AND name <> 'achievements'");
            // `json_set` adds a member that the records don't have, which reading must put up
            // with.
            data.Run("UPDATE runs SET run = json_set(run, '$.gone', 1)");
            // The opposite case: an object that has no members at all.
            data.Run("INSERT INTO shards (id, tournament, isOver, shard) VALUES ('one', 'none', 0, '{}')");
        }

        using var later = LocalServer.Start(new() { DataFolder = folder });
        using var back = await RawClient.SignIn(later, "ann");
        // The player's own entry must have survived, and the shard made up above must not appear
        // as another.
        Assert.Equal(1, await look(back));
        // `Assert.Single` allows one complaint for all the changes together, so the added members
        // must not cause complaints of their own.
        Assert.Contains("leaves out what it can't read", Assert.Single(later.Complaints));

        static async Task<int> look(RawClient client)
        {
            await client.Send("GetTournamentV2Status");
            return (await client.Expect("TournamentV2Status"))["Entries"]!.AsArray().Count;
        }
    }

    [Fact]
    public async Task ServersThatShareTheData_TakeTurns()
    {
        var file = Path.Combine(folder, "server.db");
        // Two connections to one file stand for two servers.
        using var one = new Database(file);
        using var other = new Database(file);
        one.Run("CREATE TABLE counts (amount INTEGER)");
        one.Run("INSERT INTO counts VALUES (0)");

        await Task.WhenAll(new[] { one, other }.Select(database => Task.Run(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                // Reading and writing have to happen in one turn. Otherwise both could read 41 and
                // both write 42, and one of the steps would be lost.
                database.Together(() => database.Run("UPDATE counts SET amount = ?", read(database) + 1));
            }
        })));

        // Two connections with 100 steps each; a smaller number would mean that some were
        // overwritten.
        Assert.Equal(200, read(one));

        static long read(Database database) => Assert.Single(database.Read("SELECT amount FROM counts", row => row.Number(0)));
    }

    /// <summary>It is set right while the server runs, for example.</summary>
    [Theory]
    [InlineData(-5)]
    [InlineData(5)]
    public async Task ClientsTrustTheServer_WhereverTheClockGoes(int years)
    {
        using var server = LocalServer.Start();
        // This client trusts the server's authority and nothing else, and checks certificates as
        // if it were five years earlier or later. Both the authority and the certificate it has
        // issued must be valid at that time.
        using var web = new HttpClient(new SocketsHttpHandler
        {
            SslOptions = new()
            {
                CertificateChainPolicy = new()
                {
                    TrustMode = X509ChainTrustMode.CustomRootTrust,
                    CustomTrustStore = { server.Authority },
                    RevocationMode = X509RevocationMode.NoCheck,
                    VerificationTime = DateTime.Now.AddYears(years),
                },
            },
        });
        // There is nothing to assert: if the certificate is not accepted, `GetAsync` throws and
        // the test fails. The status of the answer doesn't matter.
        using var answer = await web.GetAsync(new Uri(server.WebAddress), TestContext.Current.CancellationToken);
    }

    /// <summary>Programs that trust it need not learn of a new one.</summary>
    [Fact]
    public void AServerWithoutDataOfItsOwn_CanKeepItsAuthority()
    {
        byte[] authority;

        // Only the folder for the authority is given, and none for data.
        using (var server = LocalServer.Start(new() { AuthorityFolder = folder }))
        {
            authority = server.Authority.RawData;
        }

        using var later = LocalServer.Start(new() { AuthorityFolder = folder });
        Assert.Equal(authority, later.Authority.RawData);
        // The authority must be the only file there, so the server's other data has not ended up
        // beside it.
        Assert.Equal(LocalServerSettings.AuthorityFile, Path.GetFileName(Assert.Single(Directory.GetFiles(folder))));
    }
}
