namespace LocalServer.Tests;

public class PathTests
{
    [Fact]
    public void A_path_in_two_tables_is_an_error() =>
        Assert.Contains(RunePaths.Table.First().Key, Assert.Throws<ArgumentException>(() => AllPaths.Join(AllPaths.Table, RunePaths.Table)).Message);
}
