using Tomoshibi.Content;

if (args is ["people", .. var people])
    return PeopleMaker.Run(people);
return 0;
