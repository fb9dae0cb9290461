using System.Collections.Generic;
using Check;
using Xunit;

namespace Game.Tests;

public class ContentCheckTests : GameTest
{
    [Fact]
    public void TheContentIsSound()
    {
        List<string> problems = ContentCheck.Run();
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }
}
