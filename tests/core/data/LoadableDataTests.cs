/*
 * Checks the way of a LoadableData from NotLoaded to Loaded, when it sends its request and when
 * its handlers run, and how a component sums up the progress of several loads. Requests, state
 * events and handlers all append to steps, so one comparison proves both their number and their
 * order.
 */
using vrk.core.data;

namespace vrk.core.tests.data;

public sealed class LoadableDataTests
{
    private readonly List<string> steps = [];

    [Fact]
    public void DataThatComesAtOnce_IsThereOnTheFirstRead()
    {
        // The request captures the variable, so it must be assigned before the object exists. The
        // request runs only on the first read, when the real object is in place.
        LoadableData<string> data = null!;
        data = listenTo(new LoadableData<string>(() => data.Data = "ash"));

        Assert.Equal("ash", data.Data);
        Assert.Equal(["leaves NotLoaded", "enters Loading", "leaves Loading", "enters Loaded", "ash"], steps);
    }

    [Fact]
    public void DataThatNobodyAskedFor_IsNotRequested()
    {
        var data = listenTo(new LoadableData<string>(() => steps.Add("request")));

        // Data that is set unasked skips Loading, and the second value replaces the first without
        // telling DataHandler again.
        data.Data = "ash";
        data.Data = "oak";

        Assert.Equal("oak", data);
        Assert.Equal(["leaves NotLoaded", "enters Loaded", "ash"], steps);
    }

    [Fact]
    public void Handlers_RunOnceWhenTheDataIsThere()
    {
        var data = new LoadableData<string>(() => steps.Add("request"));
        data.Request();
        data.Handle(steps.Add);
        data.Await(() => steps.Add("done"));
        // Reading the data while it loads gives null and sends no second request.
        Assert.Equal((LoadableDataState.Loading, null), (data.State, data.Data));

        data.Data = "ash";
        data.Data = "oak";
        // A handler added once the data is there runs at once, with the current "oak"; the earlier
        // ones ran for "ash" only.
        data.Handle(steps.Add);

        Assert.Equal(["request", "ash", "done", "oak"], steps);
    }

    [Fact]
    public void Progress_IsTheMean()
    {
        LoadableDataViewModel half = new("a") { Progress = 0.5f }, full = new("b") { Progress = 1 };
        var component = new LoadableDataComponent([half, full]);
        var before = component.Version;
        // The mean of 0.5 and 1 is 0.75. With nothing to load, progress counts as complete.
        Assert.Equal((0.75f, 1f), (component.Progress, new LoadableDataComponent([]).Progress));

        half.Progress = 1;
        Assert.Equal((1f, before + 1), (component.Progress, component.Version));
    }

    private LoadableData<string> listenTo(LoadableData<string> data)
    {
        data.ExitingNotLoaded += _ => steps.Add("leaves NotLoaded");
        data.EnteringLoading += _ => steps.Add("enters Loading");
        data.ExitingLoading += _ => steps.Add("leaves Loading");
        data.EnteringLoaded += _ => steps.Add("enters Loaded");
        data.DataHandler += loaded => steps.Add(loaded);
        return data;
    }
}
