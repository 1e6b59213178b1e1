using System.Diagnostics;

namespace Desktop.Tests;

public sealed class OptionTests
{
    [Theory]
    [InlineData(0, "--server URL", "", "--help")]
    [InlineData(0, "/applications/Gorvins.desktop", "", "--menu")]
    [InlineData(2, "", "There is no option --sever. --help lists all options.", "--sever", "https://a.example")]
    [InlineData(2, "", "--data needs a folder.", "--data", "")]
    [InlineData(2, "", "--data needs a folder.", "--data", "--help")]
    [InlineData(1, "", "error: Can't create /dev/null: ", "--data", "/dev/null")]
    [InlineData(1, "", "error: Can't write to /proc: ", "--data", "/proc")]
    [InlineData(1, "", "error: http://a.example is not used: ", "--server", "http://a.example")]
    public void Invalid_options_are_reported_in_one_line(int code, string output, string problem, params string[] arguments)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "the folders are those of Linux");
        var data = Directory.CreateTempSubdirectory("gorvins-");
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Gorvins.dll"), .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["XDG_DATA_HOME"] = data.FullName;
        using var game = Process.Start(start)!;
        var told = game.StandardOutput.ReadToEnd();
        var wrong = game.StandardError.ReadToEnd();
        game.WaitForExit();
        data.Delete(recursive: true);

        Assert.Equal(code, game.ExitCode);
        Assert.Contains(output, told);
        Assert.StartsWith(problem, wrong);
        Assert.Equal(problem == "" ? 0 : 1, wrong.Count(character => character == '\n'));
    }
}
