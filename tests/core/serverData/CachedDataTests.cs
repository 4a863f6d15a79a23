/*
 * Checks how data that the server sends in checksummed groups is kept on disk, merged and
 * replayed. A test plays the server through the fake session: a diff brings changed groups, a
 * match says that the kept ones are current, and either should end in one merged Listed message.
 * What listeners receive is gathered in heard, and the codes the provider reports in errors. The
 * kept state is seen from outside, through the checksums of a new request and the files in the
 * cachedMessages folder.
 */
using vrk.core.errors;
using vrk.core.match;
using vrk.core.serverData;
using vrk.testing;

namespace vrk.core.tests.serverData;

public sealed class CachedDataTests : IDisposable, IHandleErrorInfo
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly RawJsonDataCacheRepository repository;
    private readonly List<string> heard = [];
    private readonly List<int> errors = [];

    public CachedDataTests()
    {
        session = game.AddService<FakeSession>();
        repository = game.AddService<RawJsonDataCacheRepository>();
        game.AddService<CachedDataProvider>().ErrorHandler = this;
        session.AddListener<Listed>(hear);
    }

    public void Dispose() => game.Dispose();

    void IHandleErrorInfo.Handle(ErrorInfo error) => errors.Add(error.Code);

    [Fact]
    public void OnlyWhatChanged_HasToTravel()
    {
        // Nothing is kept yet, so the request has no checksums to offer.
        Assert.Equal("", checksums());
        session.Receive(diff(null, "a:1:apple", "b:1:bean", "c:1:corn"));
        Assert.Equal("a=1,b=1,c=1", checksums());

        // A match carries no content. The listeners get the kept groups once more, which is the
        // second "apple bean corn" below.
        session.Receive("""{"name":"ChecksumMatch","value":{"dataType":"Food"}}""");

        // Parts in any order; one group has changed and another is gone.
        session.Receive(diff("1,2", "b:Deleted:"));
        // The first number counts from 0 and the second is that of the last part, so "2,2" is the
        // third of three. Nothing is merged before all are there: three diffs lead to a single
        // message.
        session.Receive(diff("0,2", "a:2:apricot"));
        session.Receive(diff("2,2", "d:1:dill"));
        // A changed group moves behind the untouched ones: a leaves its first place and follows c,
        // b is gone, and the new d comes last.
        Assert.Equal("c=1,a=2,d=1", checksums());

        Assert.Equal(["apple bean corn", "apple bean corn", "corn apricot dill"], heard);
        Assert.Empty(errors);
    }

    [Fact]
    public void PartsOfASessionThatEnded_AreForgotten()
    {
        session.Receive(diff("0,1", "a:1:apple"));
        session.Disconnect();
        // This would complete the set if the part from before the disconnection still counted, and
        // "apple bean" would be heard.
        session.Receive(diff("1,1", "b:1:bean"));
        Assert.Empty(heard);
        session.Receive(diff("0,1", "c:1:corn"));
        // Parts are joined by number and not by arrival: corn came later but is part 0.
        Assert.Equal(["corn bean"], heard);
        Assert.Empty(errors);
    }

    /// <summary>
    /// Each row swaps a piece of the kept file's text. If that text no longer occurs in the file,
    /// nothing is damaged, no second request is written and the test fails.
    /// </summary>
    [Theory]
    [InlineData("\"apple\"", "{}")]
    [InlineData("00000000-0000-0000-0000-000000000000", "7")] // A record whose members have another type now.
    [InlineData("\"Listed\"", "\"Listing\"")] // A message that goes by another name.
    [InlineData("\"ckSumDiff\":[", "\"ckSumDiff\":[null,")]
    public void KeptDataThatNoLongerFits_IsDroppedAndAskedForAgain(string kept, string now)
    {
        var file = Path.Combine(game.Host.DataFolder, "cachedMessages", "Food");
        session.Connect();
        session.Receive(diff(null, "a:1:apple", "b:1:bean"));
        File.WriteAllText(file, File.ReadAllText(file).Replace(kept, now, StringComparison.Ordinal));

        session.Write(new GetFood());
        session.Receive("""{"name":"ChecksumMatch","value":{"dataType":"Food"}}""");

        // The first entry is the request the test wrote itself. The second comes from the
        // provider, once the match has made it read the damaged file.
        var asked = Assert.IsType<GetFood>(Assert.Single(session.Written.Skip(1)));
        // Without checksums the server cannot answer with another match for data that is no longer
        // there.
        Assert.Empty(asked.Checksums!);
        Assert.Empty(errors);

        session.Receive(diff(null, "a:2:apricot"));
        Assert.Equal(["apple bean", "apricot"], heard);
        Assert.Equal("a=2", checksums());
    }

    /// <summary>
    /// A null code marks a failure that is made up for, so that no error may be reported. Otherwise
    /// exactly the one given code is expected.
    /// </summary>
    [Theory]
    [InlineData("match without data", CacheableDataException.CHECKSUM_MATCH_STORAGE_READ_ERROR)]
    [InlineData("match without cache", CacheableDataException.STORAGE_UNAVAILABLE_ERROR)]
    [InlineData("nothing left", CacheableDataException.CHECKSUM_DIFF_STORAGE_READ_ERROR)]
    [InlineData("a part twice", CacheableDataException.MULTIPART_MESSAGE_DUPLICATED)]
    [InlineData("a part too many", CacheableDataException.MULTIPART_MESSAGE_MISSING)]
    [InlineData("a name that leads elsewhere", CacheableDataException.NONSPECIFIC_ERROR)]
    [InlineData("broken checksums", null)]
    [InlineData("broken data", CacheableDataException.CACHED_DATA_FORMAT_ERROR)]
    [InlineData("no room", CacheableDataException.STORAGE_WRITE_ERROR)]
    [InlineData("a server error", CacheableDataException.SERVER_RESPONSE_ERROR)]
    public void AFailure_IsHandedOn_UnlessItIsMadeUpFor(string what, int? code)
    {
        const string match = """{"name":"ChecksumMatch","value":{"dataType":"Food"}}""";
        var folder = Path.Combine(game.Host.DataFolder, "cachedMessages");

        switch (what)
        {
            case "match without data":
                session.Receive(match);
                break;
            case "match without cache":
                repository.Enabled = false;
                // Without a cache the groups that came with the diff still reach the listeners,
                // and the deleted one is passed over. Only the match that follows has nothing to
                // replay.
                session.Receive(diff(null, "a:1:apple", "b:Deleted:"));
                Assert.Equal(["apple"], heard);
                session.Receive(match);
                break;
            case "nothing left":
                // The only group is a deletion, so no content remains from which a message could
                // be made.
                session.Receive(diff(null, "a:Deleted:"));
                break;
            case "a part twice":
                session.Receive(diff("0,1", "a:1:apple"));
                session.Receive(diff("0,1", "a:1:apple"));
                break;
            case "a part too many":
                // Part 2 lies beyond the last one, which is 1.
                session.Receive(diff("2,1", "a:1:apple"));
                break;
            case "a name that leads elsewhere":
                // The data type becomes a file name, so this one would lead out of the cache
                // folder. The search covers the whole data folder, to show that no such file was
                // written anywhere in it.
                session.Receive(diff(null, "a:1:apple").Replace("Food", "../Food", StringComparison.Ordinal));
                Assert.Empty(Directory.GetFiles(game.Host.DataFolder, "Food*", SearchOption.AllDirectories));
                break;
            case "broken checksums":
                Directory.CreateDirectory(folder);
                // Valid JSON, but no set of checksums. It is read as if nothing were kept, which
                // costs only a full transfer.
                File.WriteAllText(Path.Combine(folder, "Food_checksums"), "[1]");
                Assert.Equal("", checksums());
                break;
            case "broken data":
                Directory.CreateDirectory(folder);
                File.WriteAllText(Path.Combine(folder, "Food"), "{");
                session.Receive(match);
                break;
            case "no room":
                // A file of that name keeps the folder from being created. The write fails, yet
                // the listeners have their data.
                File.WriteAllText(folder, "a file in the folder's place");
                session.Receive(diff(null, "a:1:apple"));
                Assert.Equal(["apple"], heard);
                break;
            case "a server error":
                session.Receive("""{"name":"GetChecksummedDataError","value":{"dataType":"Food","reason":"no"}}""");
                break;
        }

        Assert.Equal(code is { } expected ? [expected] : [], errors);
    }

    /// <param name="part">The part's number and that of the last one.</param>
    /// <param name="groups">Each with its name, checksum and content.</param>
    private static string diff(string? part, params string[] groups) => JSON.ToJSON(new ChecksumDiff
    {
        DataType = "Food",
        XOfY = part?.Split(',').Select(int.Parse).ToArray(),
        CkSumDiff = [.. groups.Select(group => group.Split(':')).Select(group => new ChecksumDiffInfo
        {
            GroupKey = group[0],
            CkSum = group[1],
            NewData = group[2] == "" ? null : new Listed { Items = [group[2]] },
        })],
    });

    /// <summary>
    /// Reads the kept checksums through a new request, as the server would see them, in their kept
    /// order: "a=1,b=1".
    /// </summary>
    private static string checksums() => string.Join(',', new GetFood().Checksums!.Select(group => $"{group.Key}={group.Value}"));

    private void hear(Listed listed) => heard.Add(string.Join(' ', listed.Items));

    public sealed class GetFood : CacheableDataRequest
    {
        public override string DataType => "Food";
    }

    public sealed class Listed : NetworkMessageEvent, IMergeableMessage
    {
        [JsonName("items")]
        public string[] Items { get; set; } = [];

        /// <summary>
        /// Gives the message a record with a Guid inside, which one of the rows above replaces in
        /// the kept file.
        /// </summary>
        [JsonName("store")]
        public AbilityID Store { get; set; } = new(Guid.Empty);

        /// <summary>
        /// Joins the items in the order in which the groups are handed in, so that heard reveals
        /// the order of merging.
        /// </summary>
        public NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages) =>
            new Listed { Items = [.. messages.Cast<Listed>().SelectMany(part => part.Items)] };
    }
}
