namespace Halvex.Engine; public static class Random { }
