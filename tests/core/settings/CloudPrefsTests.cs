/*
 * Checks how pieces of account data are synchronised with the server through one text, and how a
 * copy of it is kept on disk. The helpers get and set run the provider's commands, while answer
 * and accept play the server's replies; each then runs two frames, so that the commands can go on.
 * What was sent is read from the session's list of written messages. The account's storage version
 * decides whether the copy is current, whether the server must be asked, or whether a first upload
 * is due.
 */
using vrk.core.account.messages;
using vrk.core.attributes;
using vrk.core.errors;
using vrk.core.settings.cloudPrefs;
using vrk.testing;

namespace vrk.core.tests.settings;

public sealed class CloudPrefsTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly TestAccounts accounts;
    private readonly CloudPrefsProvider cloud;
    private readonly ListCloudData<int> seen = new("Seen");
    private readonly SetCloudData<string> liked = new("Liked");
    private readonly List<ErrorInfo> errors = [];

    /// <summary>
    /// Both pieces are registered before the sign-in, in the order in which they later appear in
    /// the uploaded text.
    /// </summary>
    public CloudPrefsTests()
    {
        game.AddService<CommandExecutor>();
        session = game.AddService<FakeSession>();
        accounts = new TestAccounts(game);
        cloud = game.AddService<CloudPrefsProvider>();
        cloud.RegisterCloudData(seen);
        cloud.RegisterCloudData(liked);
        session.Connect();
        accounts.SignIn(TestAccounts.Ann);
        game.RunFrame();
    }

    /// <summary>
    /// The account is part of the name, so accounts do not share a copy.
    /// </summary>
    private string copy => Path.Combine(game.Host.DataFolder, $"CloudPrefs_{TestAccounts.Ann}.txt");

    public void Dispose() => game.Dispose();

    [Fact]
    public void FirstUpload_SendsEveryPiece_AndKeepsACopy()
    {
        seen.AddRange([1, 2]);
        get();

        // Every piece is a JSON text of its own, kept as a string inside the outer object. This is
        // why the lists stand in quotes.
        const string text = """{"Seen":"[1,2]","Liked":"[]"}""";
        Assert.Equal(text, Assert.IsType<SetClientStorage>(session.Written[0]).Data);
        // Having sent the data is not enough: only the server's confirmation makes it count as
        // received, clears the dirty mark and writes the copy.
        Assert.False(cloud.CloudPrefsReceived);

        accept(version: 1);
        Assert.True(cloud.CloudPrefsReceived);
        Assert.False(seen.CloudDataIsDirty);
        Assert.Equal(text, File.ReadAllText(copy));

        // Nothing is new, so nothing is sent.
        set();
        get();
        Assert.Single(session.Written);
        Assert.True(cloud.CloudPrefsReceived);
    }

    [Fact]
    public void Copy_OfAnotherVersion_IsReplacedByWhatTheServerHas()
    {
        File.WriteAllText(copy, """{"Seen":"[1]"}""");
        // The copy on disk is not known to be of version 5, so the server is asked, and its [7,8]
        // replaces the local [1].
        accounts.Update(CoreAttributes.ClientStorageVersion, 5);
        get();
        answer("""{"Seen":"[7,8]","Liked":"[\"fire\"]"}""");

        Assert.Equal([7, 8], seen);
        Assert.True(liked.Contains("fire"));

        seen.Clear();
        get();
        Assert.Equal([7, 8], seen);
        // The second get restores the list from the copy, which is now of the right version; the
        // only message is still the first download.
        Assert.Single(session.Written);
    }

    [Fact]
    public void DamagedCopy_IsReplacedByWhatTheServerHas()
    {
        accounts.Update(CoreAttributes.ClientStorageVersion, 5);
        get();
        answer("""{"Seen":"[7,8]","Liked":"[]"}""");
        // The version still fits, but "[7,x]" cannot be read, so the copy alone must not decide.
        File.WriteAllText(copy, """{"Seen":"[7,x]","Liked":"[]"}""");
        game.ExpectsErrors = true;
        get();
        answer("""{"Seen":"[7,8]","Liked":"[]"}""");
        Assert.Equal([7, 8], seen);
        Assert.Equal("""{"Seen":"[7,8]","Liked":"[]"}""", File.ReadAllText(copy));
    }

    [Fact]
    public void ChangeDuringAnUpload_IsSentWithTheNext()
    {
        seen.Add(1);
        set();
        // The upload under way holds only [1]. Its confirmation must not clear the mark for the 2,
        // or that would never be sent.
        seen.Add(2);
        accept(version: 1);
        Assert.True(seen.CloudDataIsDirty);

        set();
        Assert.Equal("""{"Seen":"[1,2]","Liked":"[]"}""", ((SetClientStorage)session.Written[1]).Data);
    }

    /// <summary>
    /// The upload fails either by the server's refusal or by the end of the session. Both must
    /// report one error and leave the data dirty, so that a later upload includes it.
    /// </summary>
    [Theory]
    [InlineData("refused")]
    [InlineData("cut")]
    public void FailedUpload_IsTriedAgain(string how)
    {
        seen.Add(1);
        set();

        if (how == "refused")
        {
            session.Receive(new ClientStorageError { Error = "full" });
        }
        else
        {
            session.Disconnect();
        }

        game.RunFrame();
        Assert.True(Assert.Single(errors).Failed);
        Assert.True(seen.CloudDataIsDirty);
        // A copy would claim that the server has this data.
        Assert.False(File.Exists(copy));
    }

    [Fact]
    public void WhatNoPieceCanRead_IsSentBackUnchanged()
    {
        game.ExpectsErrors = true;
        accounts.Update(CoreAttributes.ClientStorageVersion, 5);
        get();
        // No piece is registered for "Newer", and "Seen" holds an object where a list of numbers
        // is expected. Only "Liked" can be read.
        answer("""{"Newer":"{\"a\":[1]}","Seen":"{\"of\":\"a newer form\"}","Liked":"[\"fire\"]"}""");
        Assert.True(liked.Contains("fire"));

        seen.Add(1);
        set();
        // The one message is the download. A change to the unreadable piece alone sends nothing,
        // since it would overwrite what could not be understood.
        Assert.Single(session.Written);

        liked.Add("time");
        set();
        // The readable piece is sent with its change, and the other two go back with the text they
        // came with.
        Assert.Equal(
            """{"Seen":"{\"of\":\"a newer form\"}","Liked":"[\"fire\",\"time\"]","Newer":"{\"a\":[1]}"}""",
            ((SetClientStorage)session.Written[1]).Data);
    }

    /// <summary>
    /// The number of messages includes the download request, so 1 means that no upload followed.
    /// </summary>
    [Theory]
    [InlineData("rubbish", 1)]
    [InlineData("[1]", 1)]
    [InlineData("", 2)]
    public void TextWithoutAnySense_IsNeverReplaced(string text, int messages)
    {
        game.ExpectsErrors = true;
        accounts.Update(CoreAttributes.ClientStorageVersion, 5);
        get();
        answer(text);
        seen.Add(1);
        set();

        Assert.Equal(messages, session.Written.Count);
    }

    /// <summary>Otherwise the copy would count as current, and what it lacks would be gone for good.</summary>
    [Fact]
    public void VersionWhoseCopyWasNotWritten_IsLoadedAgain()
    {
        game.ExpectsErrors = true;
        File.WriteAllText(copy, """{"Seen":"[1]"}""");
        accounts.Update(CoreAttributes.ClientStorageVersion, 5);
        // The folder does not exist, so the answer is taken in but its copy cannot be written, and
        // the old one with [1] stays in the usual folder.
        cloud.SetCloudPath(Path.Combine(game.Host.DataFolder, "no such folder"));
        get();
        answer("""{"Seen":"[1,2]"}""");

        cloud.SetCloudPath(game.Host.DataFolder);
        get();

        // The second message is a new download: the old copy was not taken for version 5.
        Assert.Equal(2, session.Written.Count);
    }

    [Fact]
    public void Download_IsTriedOnlySoOften()
    {
        game.ExpectsErrors = true;
        accounts.Update(CoreAttributes.ClientStorageVersion, 5);
        CommandUtil.Execute(cloud.GetCloudPrefs(errors.Add, maxAttempts: 2));

        // Sends more failures than there are attempts, to show that the later ones start nothing
        // and are not reported.
        for (var i = 0; i < 4; i++)
        {
            session.Receive(new ClientStorageError { Error = "busy" });
            game.RunFrames(2);
        }

        Assert.Equal(2, session.Written.Count);
        Assert.Equal(["busy", "busy"], errors.Select(error => error.Exception!.Message));
        Assert.False(cloud.CloudPrefsReceived);
        Assert.Contains("Error: Failed to download the latest cloud storage data after 2 attempts!", game.Log);
    }

    /// <summary>
    /// The limit itself is already too much: 949,999 bytes are sent and 950,000 are not. The letter
    /// used takes one byte, so the length of the text is its size.
    /// </summary>
    [Theory]
    [InlineData(949_999, true)]
    [InlineData(950_000, false)]
    public void TextThatTheServerWouldRefuse_IsNotSent(int bytes, bool isSent)
    {
        var send = new SendCloudPrefsToServer(new string('a', bytes));
        CommandUtil.Execute(send);

        Assert.Equal(isSent, session.Written.Count == 1);
        // The status can be read at once, with no answer from the server; a text that is too long
        // fails before anything is written.
        Assert.Equal(isSent ? 0 : SendCloudPrefsToServer.MessageSizeError, send.Status.Code);
    }

    private void get()
    {
        CommandUtil.Execute(cloud.GetCloudPrefs(errors.Add, maxAttempts: 5));
        game.RunFrames(2);
    }

    private void set()
    {
        CommandUtil.Execute(cloud.SetCloudPrefs(errors.Add));
        game.RunFrames(2);
    }

    private void answer(string text)
    {
        session.Receive(new ClientStorageRetrieved { Data = text });
        game.RunFrames(2);
    }

    /// <summary>
    /// The account has the new version before the confirmation arrives, and both must name the same
    /// one.
    /// </summary>
    private void accept(int version)
    {
        accounts.Update(CoreAttributes.ClientStorageVersion, version);
        session.Receive(new AccountPropertiesUpdated
        {
            Attributes = new MutableAttributes([CoreAttributes.ClientStorageVersion.Factory(version)]).AsReadOnly,
        });
        game.RunFrames(2);
    }
}
