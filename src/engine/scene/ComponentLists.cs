namespace vrk.engine.scene;

/// <summary>Lends out lists for walks that run hooks, which may begin walks of their own.</summary>
internal static class ComponentLists
{
    [ThreadStatic]
    private static Stack<List<Component>>? idle;

    public static List<Component> Rent() => idle is not null && idle.TryPop(out var list) ? list : [];

    public static void GiveBack(List<Component> list)
    {
        list.Clear();
        (idle ??= []).Push(list);
    }
}
